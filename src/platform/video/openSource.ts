import { openHlsStream } from "./openHlsStream";
import { openLiveStream } from "./openLiveStream";
import type { VideoSource } from "./types";

const HLS_TYPE = "application/vnd.apple.mpegurl";

const hasMediaSource = () => "MediaSource" in globalThis || "ManagedMediaSource" in globalThis;

/** Gives the element its media. Answers the function that takes it away again. */
export const openSource = (video: HTMLVideoElement, source: VideoSource, onFailed: () => void) => {
  if (source.live && source.kind === "hls" && hasMediaSource()) return openLiveStream(video, source.url, onFailed);
  if (source.kind === "hls" && !video.canPlayType(HLS_TYPE)) return openHlsStream(video, source, onFailed);
  video.src = source.url;
  return () => {
    // An element that merely leaves the page goes on loading, and holds one of the few connections to the server.
    video.removeAttribute("src");
    video.load();
  };
};
