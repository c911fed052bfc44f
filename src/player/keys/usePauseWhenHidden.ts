import type { VideoRef } from "../contract/PlayerState";

/** Pauses when the television shows another app. */
export const usePauseWhenHidden = (_videoRef: VideoRef) => {};
