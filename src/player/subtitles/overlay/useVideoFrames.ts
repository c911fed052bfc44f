import { useEffect, useEffectEvent } from "react";
import type { VideoHandle } from "../../../platform/video/types";
import type { VideoRef } from "../../contract/PlayerState";

/** Looks at the video with each frame of the screen. */
export const useVideoFrames = (videoRef: VideoRef, look: (video: VideoHandle) => void) => {
  const lookAt = useEffectEvent(look);
  useEffect(() => {
    const next = () => {
      frame = requestAnimationFrame(next);
      if (videoRef.current) lookAt(videoRef.current);
    };
    let frame = requestAnimationFrame(next);
    return () => cancelAnimationFrame(frame);
  }, [videoRef]);
};
