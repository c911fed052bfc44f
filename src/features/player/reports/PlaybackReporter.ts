import type { PlaybackEvent, PlayerReport } from "../../../source/contract/playback";

/** Takes note of where a playback stands. It never fails: what can't be noted now is its own affair. */
export type PlaybackReporter = {
  /** `durationSec` is 0 while nobody knows the length. */
  report(event: PlaybackEvent, state: PlayerReport, durationSec: number): void;
  /** The player was left before its first picture. */
  drop?(): void;
};
