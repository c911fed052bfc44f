/*
 * Plays a video in the page's own video element while taking the native player's properties and
 * ref commands. Source and pause state are copied into React state, so a ref command overrides the
 * properties until those change. An address goes through `useOpenable` first; a source with a
 * `bufferConfig` is then opened by `openLiveStream`, and others are set as the element's `src`.
 * Events of the element come back as the library's callbacks.
 */
import { type CSSProperties, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { ReactVideoProps, VideoRef } from "react-native-video";
import { openLiveStream } from "../../src/platform/video/openLiveStream";
import { useOpenable } from "../disk";
import { isContent, onDriveChange, pageAddressOf } from "../storage/drives";

type VideoProps = Omit<ReactVideoProps, "source" | "poster"> & {
  ref?: Ref<Pick<VideoRef, "seek" | "pause" | "resume" | "setVolume" | "setSource">>;
  source: { uri: string; startPosition?: number; bufferConfig?: object };
  poster?: { source: { uri: string } };
};

export const SelectedTrackType = { INDEX: "index" };

/** The library's video view, over the element of the page that the preview runs in. */
const Video = ({ ref, poster, rate = 1, volume = 1, muted = false, style, ...props }: VideoProps) => {
  const element = useRef<HTMLVideoElement>(null);
  const { source: first, paused: pausedFirst, ...events } = props;
  /** Commands hold until the properties change. */
  const [source, setSource] = useState(first);
  const [paused, setPaused] = useState(pausedFirst);
  // Compared by identity: a parent that builds a new source object on a render undoes an earlier
  // `setSource`, even if the address is the same.
  useEffect(() => setSource(first), [first]);
  useEffect(() => setPaused(pausedFirst), [pausedFirst]);
  const { startPosition = 0 } = source;
  const uri = useOpenable(source.uri);

  useImperativeHandle(ref, () => ({
    seek: (sec) => {
      // Seconds here, while `startPosition` is in milliseconds.
      element.current!.currentTime = sec;
    },
    pause: () => setPaused(true),
    resume: () => setPaused(false),
    setVolume: (level) => {
      element.current!.volume = level;
    },
    setSource: (next) => setSource(next as typeof first),
  }));

  useEffect(() => {
    // All three are written together, so a change of rate alone also puts back the `volume`
    // property over a level from `setVolume`.
    Object.assign(element.current!, { playbackRate: rate, volume, muted });
  }, [rate, volume, muted]);

  useEffect(() => {
    if (paused) element.current!.pause();
    // The element tells of a failure itself.
    else element.current!.play().catch(() => {});
  }, [paused]);

  const fail = useEffectEvent(() => {
    element.current!.pause();
    events.onError?.({ error: {} } as never);
  });

  // Devices play what tuners send; of browsers, none does so without help.
  const isLive = source.bufferConfig !== undefined;
  // What `openLiveStream` returns serves as the cleanup, run before another address is opened or
  // the view goes. Nothing opens until there is an address.
  useEffect(() => (isLive && uri ? openLiveStream(element.current!, uri, () => fail()) : undefined), [isLive, uri]);

  useEffect(
    () => onDriveChange(() => void (isContent(source.uri) && !pageAddressOf(source.uri) && fail())),
    [source.uri],
  );

  const load = () => {
    const { duration, videoWidth: width, videoHeight: height } = element.current!;
    // A start position of 5000 becomes 5 seconds. Playback is asked for again here because the
    // effect on `paused` doesn't run when only the source changes.
    element.current!.currentTime = startPosition / 1000;
    if (!paused) void element.current!.play().catch(() => {});
    events.onLoad?.({ duration, naturalSize: { width, height, orientation: "landscape" } } as never);
  };
  const tellPlaying = (isPlaying: boolean) => events.onPlaybackStateChanged?.({ isPlaying, isSeeking: false });

  return (
    // biome-ignore lint/a11y/useMediaCaption: the app draws subtitles itself
    <video
      ref={element}
      src={isLive ? undefined : uri}
      poster={poster?.source.uri}
      playsInline
      preload="auto"
      style={{ ...fill, ...(StyleSheet.flatten(style) as CSSProperties) }}
      onLoadedMetadata={load}
      onTimeUpdate={({ currentTarget: { currentTime, duration } }) =>
        events.onProgress?.({ currentTime, playableDuration: duration, seekableDuration: duration })
      }
      onPlaying={() => tellPlaying(true)}
      onPause={() => tellPlaying(false)}
      onWaiting={() => events.onBuffer?.({ isBuffering: true })}
      onCanPlay={() => events.onBuffer?.({ isBuffering: false })}
      onEnded={events.onEnd}
      onError={() => events.onError?.({ error: {} } as never)}
    />
  );
};

const fill: CSSProperties = { position: "absolute", top: 0, left: 0, width: "100%", height: "100%" };

export default Video;
