import type { CastAnswer, CastCommand } from "../contract/cast";

/** Another device that plays what is listened to here. */
export type AudioReceiver = {
  /** What it got before the page was loaded anew. */
  sent?: readonly string[];
  /** Plays these songs one after the other, the first from there. Some devices take no more than one. */
  play(itemIds: readonly string[], positionSec: number): Promise<void>;
  command(name: Exclude<CastCommand, "volume">, value?: number): Promise<void>;
  /** "idle" when nothing plays there, "gone" when it can't be reached any more. */
  state(): Promise<Pick<CastAnswer, "itemId" | "positionSec" | "playing"> | "idle" | "gone">;
};
