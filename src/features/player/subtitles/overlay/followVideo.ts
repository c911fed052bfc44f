import type { VideoRef } from "../../engine/PlayerState";

/** Nobody sees a line come this much later, and a screen draws a film's pictures without the page. */
const PLAYING_MS = 50;
/** Somebody may still seek. */
const PAUSED_MS = 250;

/** Tells where the playhead is, as often as subtitles need to know. Answers the function that ends it. */
export const followVideo = (videoRef: VideoRef, look: (sec: number) => void) => {
  const run = () => {
    const video = videoRef.current;
    look(video?.currentTime || 0);
    timer = setTimeout(run, video?.paused === false ? PLAYING_MS : PAUSED_MS);
  };
  let timer = setTimeout(run);
  return () => clearTimeout(timer);
};
