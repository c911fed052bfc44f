import { useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";
import { useShallow } from "zustand/react/shallow";
import { listenToPage } from "../../../platform/page";
import { VideoView } from "../../../platform/video/VideoView";
import type { Playback, Refused } from "../../../source/contract/playback";
import { useLatest } from "../../../source/hooks/useLatest";
import { normalizeLanguageToken } from "../../../source/playbackRules/languages";
import { spokenLanguage } from "../../../source/playbackRules/spokenLanguage";
import { createVideoEngine, type VideoEngineWishes, type VideoNotice } from "./createVideoEngine";
import type { PlayerState } from "./PlayerState";
import { REOPENED, type VideoStatus } from "./VideoStatus";

type VideoPlaybackInput = Omit<VideoEngineWishes, "isMade"> & {
  playback: Playback;
  /** Seconds are absent while the video hasn't been anywhere yet. */
  onAutoRetry(sec: number | undefined, refused?: Refused): void;
  onPlaying(): void;
  /** It comes slower than it plays: only so much of a second in each. */
  onSlow(pace: number | undefined, sec: number | undefined): void;
  /** Somebody has gone where nothing of it is loaded. */
  onJump(sec: number | undefined): void;
  onEnded(): void;
};

/** What the server only packs anew comes no faster for a smaller picture. */
const isMade = ({ playingAs }: Playback) => playingAs?.method === "transcode";

const withoutPosition = ({ position: _, ...status }: VideoStatus) => status;

/** Plays one title, episode or file on this device. */
export const useVideoPlayback = (input: VideoPlaybackInput): PlayerState => {
  const { playback } = input;
  const latest = useLatest(input);
  const [engine] = useState(() =>
    createVideoEngine(playback.url, () => ({ ...latest.current, isMade: isMade(latest.current.playback) })),
  );
  const atRest = useShallow(withoutPosition);
  const readStatus = () => atRest(engine.status());
  const { url, wanted, ...told } = useSyncExternalStore(engine.onChange, readStatus, readStatus);
  // Until the engine has heard of a new address, it tells of the one before.
  const status = url === playback.url ? told : { ...told, ...REOPENED };

  const hear = useEffectEvent((notice: VideoNotice) => {
    const { type } = notice;
    if (type === "playing") input.onPlaying();
    if (type === "retry") input.onAutoRetry(engine.place(), notice.refused);
    if (type === "slow") input.onSlow(notice.pace, engine.place());
    if (type === "jump") input.onJump(engine.place());
    if (type === "ended") input.onEnded();
  });
  useEffect(() => engine.onNotice((notice) => hear(notice)), [engine]);
  useEffect(() => {
    engine.open();
    return engine.close;
  }, [engine]);
  useEffect(() => listenToPage("pageshow", ({ persisted }) => persisted && engine.resume()), [engine]);

  useEffect(() => engine.reopen(playback.url), [engine, playback.url]);

  const { videoRef, playhead, togglePlay, seek, setVolume, toggleMute, cancelRetry, place } = engine;
  return {
    ...status,
    showPause: status.playing || (wanted && status.buffering),
    videoRef,
    playhead,
    togglePlay,
    seek,
    setVolume,
    toggleMute,
    cancelRetry,
    place,
    renderVideo: (options) => (
      <VideoView
        {...options}
        ref={videoRef}
        events={engine.events}
        source={{
          url: playback.url,
          kind: playback.kind,
          convertible: playback.playingAs?.method === "direct",
          language: normalizeLanguageToken(spokenLanguage(playback)),
          startSec: place() ?? input.startAt(Number.NaN),
        }}
        poster={playback.poster}
        keepAwake={wanted && !status.failed}
      />
    ),
  };
};
