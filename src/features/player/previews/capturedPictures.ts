import { createFrameCapture } from "../../../platform/video/createFrameCapture";
import type { FramePictures } from "./FramePictures";

/** Pictures taken from the video itself, where the page may look at it. */
export const capturedPictures = (url: string): FramePictures | undefined => {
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
