import type { ScrubFrame } from "./ScrubFrame";

/** Where the pictures above the seek bar come from. */
export type FramePictures = {
  /** The pictures lie this many seconds apart. */
  stepSec: number;
  /** How long a moment is looked at before its picture is fetched. */
  restMs: number;
  /** May show another picture first, until the right one is there. */
  find(sec: number, show: (frame: ScrubFrame) => void): Promise<void>;
  /** Fetches ahead what will probably be looked at. */
  warmUp?(isWanted: () => boolean): Promise<void>;
  close?(): void;
};
