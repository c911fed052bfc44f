import type { NowPlaying } from "./types";

/** The hidden player tells the system by itself. */
export const showNowPlaying = (_song: NowPlaying | undefined, _playing: boolean) => {};

export const showPosition = (_position: number, _duration: number) => {};
