import type { RefObject } from "react";
import type { TapNode } from "../press/types";
import type { PlayerAction } from "./remoteAction";

export type SeekBarKeyEvent = { key: string; repeat?: boolean; preventDefault(): void };

/** What makes the seek bar a control of its own on televisions. Empty elsewhere. */
type SeekBarProps = {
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
  /** The play key, where the focus goes when Back leaves the bar. */
  exitRef: RefObject<TapNode | null>;
  /** Answers whether the bar took the action. */
  act(action: PlayerAction): boolean;
  barProps: SeekBarProps;
};
