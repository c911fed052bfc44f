import { isUndecodable } from "./isUndecodable";
import { openFile } from "./openFile";
import { openHlsStream } from "./openHlsStream";
import { openLiveStream } from "./openLiveStream";
import type { OpenerEvents, VideoSource } from "./types";

const HLS_TYPE = "application/vnd.apple.mpegurl";

const hasMediaSource = () => "MediaSource" in globalThis || "ManagedMediaSource" in globalThis;

/** Chrome, which says that it can, keeps 10 s ahead and has each stream made twice. Safari sends its own to AirPlay. */
const playsHlsWell = (video: HTMLVideoElement) =>
  video.canPlayType(HLS_TYPE) && (!hasMediaSource() || "WebKitPlaybackTargetAvailabilityEvent" in globalThis);

/** Gives the element its media. Answers the function that takes it away again. */
export const openSource = (video: HTMLVideoElement, source: VideoSource, events: OpenerEvents) => {
  // Only there, the element's own fault need not be the end of it.
  if (source.live && source.kind === "hls" && hasMediaSource())
    return openLiveStream(video, source.url, events.onFailed);

  const fail = () => events.onFailed(isUndecodable(video));
  video.addEventListener("error", fail);
  const isStreamed = source.kind === "hls" && !playsHlsWell(video);
  const close = isStreamed ? openHlsStream(video, source, events) : openFile(video, source.url, events.onArrived);
  return () => {
    video.removeEventListener("error", fail);
    close();
  };
};
