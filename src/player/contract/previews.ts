import type { Playback, SkipSegment } from "../../source/contract/playback";
import type { Episode } from "../../source/contract/titles";
import type { ScrubPoint } from "../../ui/transport/seekPoint";
import type { Playhead } from "./PlayerState";

/** One picture of a sheet that holds many, in the sheet's own pixels. */
export type FrameCrop = {
  x: number;
  y: number;
  width: number;
  height: number;
  sheetWidth: number;
  sheetHeight: number;
};

/** The picture above the seek bar. */
export type ScrubFrame = { src: string; crop?: FrameCrop };

export type ScrubPreviewState = {
  scrubAt: ScrubPoint | null;
  setScrubAt(point: ScrubPoint | null): void;
  scrubFrame: ScrubFrame | null;
};

export type ScrubPreviewInput = { playback: Playback; trailerId?: string; duration: number };

export type ScrubPreviewProps = {
  atSec: number;
  x: number;
  barWidth: number;
  frame: ScrubFrame | null;
  segments?: readonly SkipSegment[];
};

export type SkipSegmentsInput = {
  titleId: string;
  episodeId?: string;
  trailerId?: string;
  /** A file of the device plays, of which no server knows anything. */
  file?: boolean;
  playhead: Playhead;
  duration: number;
};

export type SkipSegmentsState = {
  /** Undefined until they have loaded. */
  segments: readonly SkipSegment[] | undefined;
  /** The one under the playhead. */
  segment: SkipSegment | undefined;
  /** The closing credits have begun. */
  inCredits: boolean;
};

export type SegmentSkipInput = {
  segment: SkipSegment | undefined;
  trailerId?: string;
  upNext: Episode | undefined;
  playNext(): void;
  seek(sec: number): void;
  reveal(): void;
};

export type SegmentSkip = {
  skip(segment: SkipSegment): void;
  /** The user lets the player skip intros and recaps by itself. */
  autoSkip: boolean;
  skippedToast: string | undefined;
};

export type SkipKeyProps = { segment: SkipSegment; controlsShown: boolean; onSkip(): void };
