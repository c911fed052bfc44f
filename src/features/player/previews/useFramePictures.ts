import { useEffect, useMemo } from "react";
import { constrainedConnection } from "../../../platform/constrainedConnection";
import { createFrameCapture } from "../../../platform/video/createFrameCapture";
import type { Playback, PreviewFrames } from "../../../source/contract/playback";
import type { FramePictures } from "./FramePictures";
import { servicePictures } from "./servicePictures";
import { sheetPictures } from "./sheetPictures";

/** Pictures taken from the video itself, where the page may look at it. */
const capturedPictures = (url: string): FramePictures | undefined => {
  const capture = createFrameCapture(url);
  return (
    capture && {
      stepSec: 10,
      restMs: 60,
      async find(sec, show) {
        const src = await capture.pictureAt(sec);
        if (src) show({ src });
      },
      close: capture.close,
    }
  );
};

/** The film itself comes first. */
const WARM_UP_MS = 6000;

type FramePicturesInput = {
  playback: Pick<Playback, "url" | "kind" | "startSec">;
  /** What the server offers; absent while that isn't known. */
  frames: PreviewFrames | null | undefined;
  duration: number;
};

/** The best source there is of pictures of a video's moments. */
export const useFramePictures = ({ playback, frames, duration }: FramePicturesInput): FramePictures | undefined => {
  const { url, kind = "direct", startSec = 0 } = playback;

  const pictures = useMemo(() => {
    if (frames?.kind === "trickplay") return sheetPictures(frames, startSec);
    if (frames?.kind === "frames") return servicePictures(frames.base, duration);
    return kind === "direct" ? capturedPictures(url) : undefined;
  }, [frames, url, kind, startSec, duration]);
  useEffect(() => pictures?.close, [pictures]);

  useEffect(() => {
    if (!pictures?.warmUp || duration <= 0 || constrainedConnection()) return;
    let current = true;
    const start = setTimeout(() => void pictures.warmUp?.(() => current), WARM_UP_MS);
    return () => {
      current = false;
      clearTimeout(start);
    };
  }, [pictures, duration]);

  return pictures;
};
