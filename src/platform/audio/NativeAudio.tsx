import type { AudioElement, NowPlaying } from "./types";

/** A page's element needs nothing to be drawn. */
export const NativeAudio = (_props: { element: AudioElement | undefined; nowPlaying: NowPlaying | undefined }) => null;
