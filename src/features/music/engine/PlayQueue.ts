import type { AudioQueueItem, AudioState } from "../../../source/audio/AudioEngine";
import type { Queue } from "./queue";

/** Whose songs are played, and who decides about them: this device alone, or a group. */
export type PlayQueue = {
  view(): Queue & Pick<AudioState, "jam" | "canControl">;
  /** What plays next, as far as anybody can tell. */
  upcoming(): AudioQueueItem | undefined;
  playNow(items: readonly AudioQueueItem[], startIndex: number): void;
  add(items: readonly AudioQueueItem[], next: boolean): void;
  remove(index: number): void;
  move(from: number, to: number): void;
  /** A group keeps the order that it has. */
  shuffle?(on: boolean): void;
  jump(index: number): void;
  step(by: 1 | -1): void;
  toggle(): void;
  seek(seconds: number): void;
  /** What played is over. */
  ended(): void;
  /** It can't be played, though somebody waits for it. */
  failed(): void;
  /** A group plays on by itself: this device follows it, unless it is away. */
  keepUp?(isAway: boolean): void;
};
