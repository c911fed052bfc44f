import { type CSSProperties, useImperativeHandle, useLayoutEffect, useRef } from "react";
import { openSource } from "./openSource";
import type { VideoViewProps } from "./types";

/** A page's own video element. */
export const VideoView = ({ ref, source, events, poster }: VideoViewProps) => {
  const element = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => element.current as HTMLVideoElement, []);

  const { url, kind, startSec, live } = source;
  // The media is asked for before anything is painted over it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: where a stream begins matters only when it is opened
  useLayoutEffect(
    () => openSource(element.current as HTMLVideoElement, { url, kind, startSec, live }, events),
    [url, kind, live, events],
  );

  return (
    // biome-ignore lint/a11y/useMediaCaption: the player draws subtitles itself
    <video
      ref={element}
      poster={poster}
      playsInline
      preload="auto"
      style={fill}
      tabIndex={-1} // Firefox would stop at it with Tab
      onLoadedMetadata={events.onLoaded}
      onTimeUpdate={events.onPosition}
      onSeeking={events.onPosition}
      onPlaying={() => events.onMoving(true)}
      // One that can't go on pauses by itself.
      onPause={({ currentTarget }) => currentTarget.error || events.onPaused()}
      onWaiting={() => events.onWaiting(true)}
      onCanPlay={() => events.onWaiting(false)}
      onVolumeChange={events.onSound}
      onEnded={events.onEnded}
    />
  );
};

const fill: CSSProperties = {
  position: "absolute",
  top: 0,
  left: 0,
  width: "100%",
  height: "100%",
  objectFit: "contain",
  backgroundColor: "#000",
};
