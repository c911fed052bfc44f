import type { FrameCapture } from "./types";

/** Devices don't let the app look at a video's pictures. */
export const createFrameCapture = (_url: string): FrameCapture | undefined => undefined;
