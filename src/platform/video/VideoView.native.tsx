import { useEffect, useImperativeHandle, useMemo, useRef, useState } from "react";
import { Platform, StyleSheet } from "react-native";
import Video, { type OnLoadData, SelectedTrackType, type VideoRef } from "react-native-video";
import { inBackground } from "../inBackground";
import { reportPlayback } from "../playbackNotices";
import { holdScreenOn } from "../screen/holdScreenOn";
import { createNativeVideo, FIRST_VIEW_STATE } from "./createNativeVideo";
import { soundToChoose } from "./soundToChoose";
import type { VideoViewProps } from "./types";

/** A broadcast comes no faster than it plays: without a cushion, it would stand again and again. */
const LIVE_BUFFER = { bufferForPlaybackMs: 8000, bufferForPlaybackAfterRebufferMs: 6000 };

/** Android leaves out sound that the device can't decode, such as DTS, and calls the film loaded. */
const isSilent = ({ audioTracks = [] }: OnLoadData) =>
  Platform.OS === "android" && audioTracks.length > 0 && !audioTracks.some(({ selected }) => selected);

/** The platform's own video view. */
export const VideoView = ({ ref, source, events, poster, nowPlaying, keepAwake }: VideoViewProps) => {
  const view = useRef<VideoRef>(null);
  const [state, show] = useState(FIRST_VIEW_STATE);
  const [video] = useState(() =>
    createNativeVideo({
      events,
      show,
      seek: (sec) => view.current?.seek(sec),
      isInBackground: inBackground,
    }),
  );
  useImperativeHandle(ref, () => video.handle, [video]);
  // Android changes no properties in the background, where headphones are pulled out, too.
  const { paused } = state;
  useEffect(() => {
    if (paused) view.current?.pause();
    else view.current?.resume();
  }, [paused]);

  const { url, kind, startSec = 0, live, convertible, language } = source;
  const [sound, chooseSound] = useState<{ url: string; index: number }>();
  // Apple's view loads its media anew for any other word about it, such as a channel's next programme.
  // biome-ignore lint/correctness/useExhaustiveDependencies: both belong to the address
  const { startPosition, metadata } = useMemo(
    () => ({ startPosition: Math.round(startSec * 1000), metadata: nowPlaying.title ? nowPlaying : undefined }),
    [url],
  );
  const viewSource = useMemo(
    () => ({
      uri: url,
      startPosition,
      ...(kind === "hls" && { type: "m3u8" }),
      ...(live && { bufferConfig: LIVE_BUFFER }),
      ...(metadata && { metadata }),
    }),
    [url, startPosition, kind, live, metadata],
  );
  const openUrl = useRef(url);
  useEffect(() => {
    if (openUrl.current === url) return;
    openUrl.current = url;
    video.reopen();
  }, [video, url]);

  useEffect(() => {
    holdScreenOn("player", keepAwake);
    if (keepAwake) reportPlayback("started");
  }, [keepAwake]);

  useEffect(
    () => () => {
      video.close();
      holdScreenOn("player", false);
      reportPlayback("ended");
    },
    [video],
  );

  return (
    <Video
      ref={view}
      source={viewSource}
      poster={poster ? { source: { uri: poster }, resizeMode: "contain" } : undefined}
      resizeMode="contain"
      style={StyleSheet.absoluteFill}
      focusable={false}
      playInBackground={!Platform.isTV}
      showNotificationControls={!Platform.isTV}
      // Elsewhere the screen is held for as long as the video is wanted, also while it waits for data.
      preventsDisplaySleepDuringVideoPlayback={Platform.OS === "ios"}
      selectedAudioTrack={sound?.url === url ? { type: SelectedTrackType.INDEX, value: sound.index } : undefined}
      {...state}
      onLoad={(loaded) => {
        const { width = 0, height = 0 } = loaded.naturalSize ?? {};
        const index = soundToChoose(loaded.audioTracks, language);
        if (index !== undefined) chooseSound({ url, index });
        if (convertible && isSilent(loaded)) events.onFailed();
        else video.loaded(loaded.duration, width, height);
      }}
      onProgress={({ currentTime, seekableDuration }) => video.progressed(currentTime, seekableDuration)}
      onBuffer={({ isBuffering }) => video.buffering(isBuffering)}
      onPlaybackStateChanged={({ isPlaying }) => video.playing(isPlaying)}
      onEnd={() => {
        reportPlayback("ended");
        video.ended();
      }}
      onError={() => events.onFailed()}
      onAudioBecomingNoisy={video.interrupted}
      onAudioFocusChanged={({ hasAudioFocus }) => hasAudioFocus || video.interrupted()}
    />
  );
};
