import type { VideoHandle } from "./types";

export type FloatingCue = { start: number; end: number; text: string };

/** An installed app's video never leaves the player. */
export const floatSubtitles = (_video: VideoHandle, _cues: readonly FloatingCue[]) => {};

export const landSubtitles = (_video: VideoHandle) => {};
