import type { VideoRef } from "../../engine/PlayerState";

/** Tells where the playhead is with each frame of the screen. Answers the function that ends it. */
export const atEachFrame = (videoRef: VideoRef, look: (sec: number) => void) => {
  const run = () => {
    frame = requestAnimationFrame(run);
    look(videoRef.current?.currentTime || 0);
  };
  let frame = requestAnimationFrame(run);
  return () => cancelAnimationFrame(frame);
};
