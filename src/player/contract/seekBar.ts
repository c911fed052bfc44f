import type { RefObject } from "react";
import type { View } from "react-native";

/** A point on the seek bar: its moment, and its pixel on a bar of this width. */
export type ScrubPoint = { sec: number; x: number; width: number };

export type PlayerAction =
  | { type: "wake" | "togglePlay" | "releasePreview" | "confirmPreview" }
  /** `by` is in seconds, negative for backwards. */
  | { type: "seek" | "preview"; by: number }
  | { type: "holdPreview"; direction: -1 | 1 };

export type SeekBarKeyEvent = { key: string; repeat?: boolean; preventDefault(): void; stopPropagation(): void };

/** What makes the seek bar a control of its own on televisions. Empty elsewhere. */
export type SeekBarProps = {
  focusable?: true;
  onFocus?(): void;
  onBlur?(): void;
  onKeyDown?(event: SeekBarKeyEvent): void;
  onKeyUp?(event: SeekBarKeyEvent): void;
};

/** The seek bar as a remote moves it: a preview runs ahead, and the playhead follows once it rests. */
export type SeekBarRemote = {
  focused: boolean;
  previewSec: number | undefined;
  /** The view around the play key, where the focus goes when it leaves the bar. */
  exitRef: RefObject<View | null>;
  /** Answers whether the bar took the action. */
  act(action: PlayerAction): boolean;
  barProps: SeekBarProps;
};

export type SeekBarRemoteInput = { position: number; duration: number; seek(sec: number): void };
