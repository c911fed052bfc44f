import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { Platform, StyleSheet } from "react-native";
import Video, { type VideoRef } from "react-native-video";
import { NativeAudioElement } from "./NativeAudioElement";
import type { AudioElement, NowPlaying } from "./types";

type HiddenPlayerProps = {
  element: NativeAudioElement;
  load: number;
  paused: boolean;
  volume: number;
  nowPlaying?: NowPlaying;
};

const sourceOf = ({ src }: NativeAudioElement, { title, artist, cover }: Partial<NowPlaying> = {}) => ({
  uri: src,
  ...(title && { metadata: { title, artist, imageUri: cover } }),
});

/**
 * The platform's video view, drawn for its sound alone. It keeps the properties that it began with, and hears of all else
 * by commands: Android takes those in the background, too, where it changes no view.
 */
const HiddenPlayer = ({ element, load, paused, volume, nowPlaying }: HiddenPlayerProps) => {
  const view = useRef<VideoRef>(null);
  const [first] = useState(() => ({ load, paused, volume, source: sourceOf(element, nowPlaying) }));
  useEffect(() => element.attach({ seek: (seconds) => view.current?.seek(seconds) }), [element]);

  const loaded = useRef(first.load);
  useEffect(() => {
    if (loaded.current !== load) view.current?.setSource(sourceOf(element, nowPlaying));
    loaded.current = load;
  }, [element, load, nowPlaying]);
  useEffect(() => {
    if (paused) view.current?.pause();
    else view.current?.resume();
  }, [paused]);
  useEffect(() => view.current?.setVolume(volume), [volume]);
  // In the background it outlives this.
  useLayoutEffect(() => () => view.current?.pause(), []);

  // A view that was replaced may still have something to say.
  const heard =
    <Details extends unknown[]>(tell: (...details: Details) => void) =>
    (...details: Details) => {
      if (element.load === load) tell(...details);
    };
  const pause = heard(() => element.pause());

  return (
    <Video
      ref={view}
      source={first.source}
      paused={first.paused}
      volume={first.volume}
      style={styles.hidden}
      focusable={false}
      testID="audio-player"
      playInBackground={!Platform.isTV}
      showNotificationControls={!Platform.isTV}
      preventsDisplaySleepDuringVideoPlayback={false}
      onLoad={heard(({ duration }) => element.loaded(duration))}
      onProgress={heard(({ currentTime }) => element.progressed(currentTime))}
      onBuffer={heard(({ isBuffering }) => element.buffering(isBuffering))}
      onPlaybackStateChanged={heard(({ isPlaying }) => element.moving(isPlaying))}
      onEnd={heard(() => element.ended())}
      onError={heard(() => element.failed())}
      onAudioBecomingNoisy={pause}
      onAudioFocusChanged={heard(({ hasAudioFocus }) => {
        if (!hasAudioFocus) element.pause();
      })}
    />
  );
};

type NativeAudioProps = { element: AudioElement | undefined; nowPlaying: NowPlaying | undefined };

export const NativeAudio = ({ element, nowPlaying }: NativeAudioProps) =>
  element instanceof NativeAudioElement ? <FollowedPlayer element={element} nowPlaying={nowPlaying} /> : null;

const FollowedPlayer = ({ element, nowPlaying }: Omit<HiddenPlayerProps, "load" | "paused" | "volume">) => {
  useSyncExternalStore(element.subscribe, element.getVersion);
  const { src, load, paused } = element;
  const volume = element.muted ? 0 : element.volume;
  // Each song has a view of its own, since one that has played to its end asks for the sound no more, and then plays on
  // beside other apps. In the background Android draws none, and the last one takes the next song.
  const [view, setView] = useState({ load, key: load });
  if (view.load !== load) setView({ load, key: element.isInBackground() ? view.key : load });
  return src ? <HiddenPlayer key={view.key} {...{ element, load, paused, volume, nowPlaying }} /> : null;
};

const styles = StyleSheet.create({ hidden: { position: "absolute", width: 0, height: 0 } });
