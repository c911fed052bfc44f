import { SEEK_STEP_SEC } from "../../../ui/transport/remoteAction";

export type KeyCommand =
  | { type: "togglePlay" | "toggleMute" | "toggleFullscreen" }
  | { type: "seek" | "volume"; by: number }
  | { type: "speed"; step: 1 | -1 };

const VOLUME_STEP = 0.1;

const ANYWHERE: Record<string, KeyCommand | undefined> = {
  k: { type: "togglePlay" },
  m: { type: "toggleMute" },
  f: { type: "toggleFullscreen" },
  ">": { type: "speed", step: 1 },
  "<": { type: "speed", step: -1 },
};

/** Keys that a focused control has a use of its own for. */
const OFF_CONTROLS: Record<string, KeyCommand | undefined> = {
  " ": { type: "togglePlay" },
  ArrowLeft: { type: "seek", by: -SEEK_STEP_SEC },
  ArrowRight: { type: "seek", by: SEEK_STEP_SEC },
  ArrowUp: { type: "volume", by: VOLUME_STEP },
  ArrowDown: { type: "volume", by: -VOLUME_STEP },
};

/** What a key of the keyboard does to the video. Every key brings the controls back, whatever else it does. */
export const keyCommand = (key: string, onControls: boolean): KeyCommand | undefined =>
  ANYWHERE[key] ?? (onControls ? undefined : OFF_CONTROLS[key]);
