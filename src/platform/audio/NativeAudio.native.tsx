import { useEffect, useRef, useSyncExternalStore } from "react";
import { Platform, StyleSheet } from "react-native";
import Video, { type VideoRef } from "react-native-video";
import { NativeAudioElement } from "./NativeAudioElement";
import type { AudioElement, NowPlaying } from "./types";

type HiddenPlayerProps = { element: NativeAudioElement; load: number; nowPlaying?: NowPlaying };

/** The platform's video view, drawn for its sound alone. */
const HiddenPlayer = ({ element, load, nowPlaying }: HiddenPlayerProps) => {
  const view = useRef<VideoRef>(null);
  useEffect(() => element.attach({ seek: (seconds) => view.current?.seek(seconds) }), [element]);

  // A view that was replaced may still have something to say.
  const heard =
    <Details extends unknown[]>(tell: (...details: Details) => void) =>
    (...details: Details) => {
      if (element.load === load) tell(...details);
    };
  const pause = heard(() => element.pause());
  const { title, artist, cover } = nowPlaying ?? {};

  return (
    <Video
      ref={view}
      source={{ uri: element.src, ...(title && { metadata: { title, artist, imageUri: cover } }) }}
      paused={element.paused}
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

const FollowedPlayer = ({ element, nowPlaying }: Omit<HiddenPlayerProps, "load">) => {
  useSyncExternalStore(element.subscribe, element.getVersion);
  return element.src ? (
    <HiddenPlayer key={element.load} element={element} load={element.load} nowPlaying={nowPlaying} />
  ) : null;
};

const styles = StyleSheet.create({ hidden: { position: "absolute", width: 0, height: 0 } });
