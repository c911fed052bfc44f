import { useState } from "react";
import { count } from "../../navigation/usage/count";
import type { Playback, Refused } from "../../source/contract/playback";
import type { StreamingQuality } from "../../source/contract/settings";
import { copyChoice } from "../../source/copyChoice";
import { useQualityStore } from "../../source/playbackRules/instances";
import type { PlayerState } from "./engine/PlayerState";

/**
 * What only a new player can do. Each is told where to go on, in seconds, or nothing by a video that hasn't been
 * anywhere yet.
 */
export type Restarts = {
  onAutoRetry(sec: number | undefined, refused?: Refused): void;
  onRetry(sec: number | undefined): void;
  onAudioTrack(id: string, sec: number | undefined): void;
  /** The id of a version, or the `copyChoice` of a download. */
  onVersion(choice: string, sec: number | undefined): void;
  onQuality(quality: StreamingQuality, sec: number | undefined): void;
  /** It comes slower than it plays: only so much of a second in each. */
  onSlow(pace: number | undefined, sec: number | undefined): void;
  /** Somebody has gone where nothing of it is loaded. */
  onJump(sec: number | undefined): void;
  /** The video moves, so that whatever was tried has worked. */
  onPlaying(): void;
};

type TrackChoicesInput = {
  playback: Playback;
  /** A choice is on its way. */
  renewing: boolean;
  video: PlayerState;
  closePanel(): void;
  restarts: Partial<Restarts>;
};

/** The choices that need another stream. What plays already needs none. */
export const useTrackChoices = ({ playback, renewing, video, closePanel, restarts }: TrackChoicesInput) => {
  const { audioTracks, session, offlineSubtitles, versionId, quality = "auto" } = playback;
  const playing = playback.audioTrackId ?? audioTracks[0]?.id ?? "";
  const [chosen, setChosen] = useState(playing);
  // A choice that the server couldn't follow is none.
  const audioTrackId = session && !renewing ? playing : chosen;

  return {
    audioTrackId,

    chooseAudio(id: string) {
      if (id === audioTrackId) return;
      count("audio.change");
      setChosen(id);
      if (session && audioTracks.length > 1) restarts.onAudioTrack?.(id, video.place());
    },

    chooseVersion(choice: string) {
      closePanel();
      if (choice === (offlineSubtitles ? copyChoice(offlineSubtitles.downloadId) : versionId)) return;
      video.cancelRetry();
      restarts.onVersion?.(choice, video.place());
    },

    chooseQuality(choice: StreamingQuality) {
      closePanel();
      // A choice that couldn't be followed is still the device's, until another one is made.
      const { quality: chosen = quality } = useQualityStore.getState();
      if (choice === chosen && choice === quality) return;
      video.cancelRetry();
      restarts.onQuality?.(choice, video.place());
    },
  };
};

export type TrackChoices = ReturnType<typeof useTrackChoices>;
