import { useEffect, useMemo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { newerReportedPosition } from "../../source/playbackRules/instances";
import { useSettings } from "../../source/SettingsProvider";
import { useSource } from "../../source/SourceProvider";
import { useCloseLayer } from "../../ui/overlays/closing";
import { web } from "../../ui/theme/web";
import { PlayerControls } from "./controls/PlayerControls";
import { UP_NEXT_SEC, UpNextCard } from "./controls/UpNextCard";
import { usePlayerChrome } from "./controls/usePlayerChrome";
import type { PlayerState } from "./engine/PlayerState";
import { savedRatio, startPosition } from "./engine/startPosition";
import { useAtPlayhead } from "./engine/useAtPlayhead";
import { usePlaybackSpeed } from "./engine/usePlaybackSpeed";
import { useVideoPlayback } from "./engine/useVideoPlayback";
import { useNextEpisode } from "./episodes/useNextEpisode";
import { usePrefetchNextEpisode } from "./episodes/usePrefetchNextEpisode";
import { usePauseWhenHidden } from "./keys/usePauseWhenHidden";
import { usePlayerKeys } from "./keys/usePlayerKeys";
import { useSeekBarRemote } from "./keys/useSeekBarRemote";
import { useTvRemote } from "./keys/useTvRemote";
import { WaitingNotice } from "./PlayerLoading";
import { PlayerNotices } from "./PlayerNotices";
import { PlayerPanels } from "./PlayerPanels";
import { PlayerPicture } from "./PlayerPicture";
import { useFramePictures } from "./previews/useFramePictures";
import { usePreviewFrames } from "./previews/usePreviewFrames";
import { useSegmentSkip } from "./previews/useSegmentSkip";
import { useSkipSegments } from "./previews/useSkipSegments";
import { jellyfinReporter } from "./reports/jellyfinReporter";
import type { PlaybackReporter } from "./reports/PlaybackReporter";
import { useCatchUp } from "./reports/useCatchUp";
import { usePlaybackReporting } from "./reports/usePlaybackReporting";
import { useFullscreenAndPip } from "./screen/useFullscreenAndPip";
import { usePipActions } from "./screen/usePipActions";
import { PlayerSubtitles } from "./subtitles/PlayerSubtitles";
import type { SubtitleChoice } from "./subtitles/tracks/findAgain";
import { usePipSubtitles } from "./subtitles/usePipSubtitles";
import { useSubtitles } from "./subtitles/useSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import { useGoOnWithoutCopy } from "./useGoOnWithoutCopy";
import type { Player } from "./usePlayer";
import { PlayerContext } from "./usePlayer";
import { type Restarts, useTrackChoices } from "./useTrackChoices";

const SHORT_SEC = 120;
/** How long a film's picture has the page and the server to itself: all else would hold it up. */
export const PICTURE_FIRST_MS = 500;
/** Once it plays, its first frames are still to be drawn. */
const FIRST_FRAMES_MS = 100;

/** Whether a video is near enough to its end to offer the next one. */
const showsUpNext = (at: { duration: number; remainingSec: number; inCredits: boolean }): boolean =>
  at.duration > SHORT_SEC && at.remainingSec >= 0 && (at.remainingSec <= UP_NEXT_SEC || at.inCredits);

type LocalPlayerProps = Partial<Restarts> & {
  title: Title;
  playback: Playback;
  /** Another playback is on its way, which this one only waits for. */
  renewing: boolean;
  renewalError?: unknown;
  episodeId?: string;
  trailerId?: string;
  /** When the screen was opened; absent for a player that takes another's place, with its controls. */
  openedAt?: number;
  /** Keeps the place of a file of the device, of which no server knows. */
  fileReporter?: PlaybackReporter;
  resumeAt?: number;
  /** The subtitles that the user chose for this title, and whom to tell of a choice. */
  subtitleChoice?: SubtitleChoice;
  onSubtitleChoice?(choice: SubtitleChoice): void;
  canAutoRetry?: boolean;
  canConvert?: boolean;
  /** It starts with sound or not at all. */
  withSound?: boolean;
};

/** Whether more than the picture is asked for and drawn yet: soon after it moves, or at once for who pauses before. */
const useAfterPicture = (isFirst: boolean, { playing, showPause }: Pick<PlayerState, "playing" | "showPause">) => {
  const [isAfter, setAfter] = useState(!isFirst);
  const leftMs = playing ? FIRST_FRAMES_MS : showPause ? PICTURE_FIRST_MS : 0;
  useEffect(() => {
    const timer = setTimeout(() => setAfter(true), leftMs);
    return () => clearTimeout(timer);
  }, [leftMs]);
  return isAfter;
};

/** The player on this device, around one playback. */
export const LocalPlayer = (props: LocalPlayerProps) => {
  const { title, playback, renewing, renewalError, episodeId, trailerId, openedAt, fileReporter } = props;
  const isFile = fileReporter !== undefined;
  const source = useSource();
  const { casting, Companion } = usePlayerSurroundings();
  const settings = useSettings();
  const { navigate } = useRouter();
  // What a place is remembered for. A series as a whole has none.
  const item = useMemo(
    () =>
      isFile || trailerId || (title.kind === "series" && !episodeId) ? undefined : { titleId: title.id, episodeId },
    [isFile, trailerId, title.kind, title.id, episodeId],
  );
  // Decided once, whatever is learned of the title while it plays.
  const [startAt] = useState(() => {
    const wishes = {
      resumeAt: props.resumeAt,
      reportedSec: newerReportedPosition(source.getSession(), item),
      startSec: playback.startSec,
      resumeRatio: trailerId ? 0 : savedRatio(title, episodeId),
    };
    return (durationSec: number) => startPosition(wishes, durationSec);
  });

  const { episode, seasonEpisodes, ...next } = useNextEpisode(title, trailerId ? undefined : episodeId);
  const video = useVideoPlayback({
    playback,
    startAt,
    canAutoRetry: props.canAutoRetry,
    withSound: props.withSound,
    canConvert: props.canConvert,
    onAutoRetry: (sec, refused) => props.onAutoRetry?.(sec, refused),
    onPlaying: () => props.onPlaying?.(),
    onSlow: (pace, sec) => props.onSlow?.(pace, sec),
    onJump: (sec) => props.onJump?.(sec),
    onEnded() {
      const { nextPart } = playback;
      if (nextPart) return navigate({ name: "play", id: nextPart, fromStart: true }, { replace: true });
      if (upNext.episode && !upNext.hidden && upNext.autoplay) upNext.play();
      else reveal();
    },
  });
  const { videoRef, playhead, duration, playing, togglePlay, seek, place } = video;
  const isAfterPicture = useAfterPicture(openedAt !== undefined, video);
  const speed = usePlaybackSpeed(videoRef);
  const { segments, inCredits, ...under } = useSkipSegments({
    titleId: title.id,
    episodeId,
    trailerId,
    file: isFile,
    isAfterPicture,
    playhead,
    duration,
  });
  // Before the length is known nothing can be skipped, and the playhead isn't where the video will begin.
  const segment = duration > 0 ? under.segment : undefined;
  const frames = usePreviewFrames({ playback, trailerId, isAfterPicture });
  const pictures = useFramePictures({ playback, frames, duration });
  const subtitles = useSubtitles({
    playback,
    isAfterPicture,
    videoRef,
    kept: props.subtitleChoice,
    onChoose: props.onSubtitleChoice,
  });
  const seekBar = useSeekBarRemote(video);
  const chrome = usePlayerChrome({ playing, togglePlay, keepShown: seekBar.focused });
  const { shown, panel, setPanel, reveal } = chrome;

  const nearsEnd = useAtPlayhead(playhead, (sec) => showsUpNext({ duration, remainingSec: duration - sec, inCredits }));
  const upNext = {
    episode: next.upNext,
    shown: next.upNext !== undefined && nearsEnd && !next.upNextHidden && !casting,
    hidden: next.upNextHidden,
    autoplay: settings?.autoplayNext !== false,
    play: next.playNext,
    hide: next.hideUpNext,
  };

  const reporter = useMemo(
    () => (trailerId ? undefined : (fileReporter ?? jellyfinReporter(source, playback, item))),
    [trailerId, fileReporter, source, playback, item],
  );
  usePlaybackReporting({ ...video, reporter });
  useCatchUp(item && playback, video);

  const screen = useFullscreenAndPip(videoRef);
  usePipActions(video);
  usePipSubtitles({ videoRef, alone: screen.alone, subtitles });
  usePlayerKeys({ ...video, ...speed, ...chrome, ...screen });
  usePauseWhenHidden(videoRef);
  useCloseLayer(() => setPanel("none"), panel !== "none");
  // The arrows of a remote move the focus among the card's buttons, too. Until there is any, they seek.
  useTvRemote({ ...video, shown: isAfterPicture && (shown || upNext.shown), reveal, seekBar });
  usePrefetchNextEpisode({ titleId: title.id, upNext: next.upNext, playhead, duration });
  const skip = useSegmentSkip({
    segments,
    segment,
    trailerId,
    upNext: next.upNext,
    playNext: next.playNext,
    seek,
    reveal,
  });
  const choices = useTrackChoices({ playback, renewing, video, closePanel: () => setPanel("none"), restarts: props });

  const retry = () => props.onRetry?.(place());
  useGoOnWithoutCopy(playback.offlineSubtitles?.downloadId, retry);

  const trailer = title.trailers.find(({ id }) => id === trailerId);
  const player: Player = {
    played: { title, playback, renewing, renewalError, episodeId, episode, trailerId, trailer, isFile },
    video,
    speed,
    subtitles,
    choices,
    seasonEpisodes,
    upNext,
    skipping: { ...skip, segments, segment },
    pictures,
    seekBar,
    chrome,
    screen,
    retry,
  };
  return (
    <PlayerContext value={player}>
      <View {...chrome.pointerHandlers} role="main" style={[styles.player, !shown && styles.noPointer]}>
        <PlayerPicture />
        {isAfterPicture ? (
          <>
            <PlayerSubtitles />
            <PlayerNotices />
            {upNext.shown && <UpNextCard />}
            {shown && <PlayerControls />}
            <PlayerPanels />
          </>
        ) : (
          <WaitingNotice titleId={title.id} openedAt={openedAt} />
        )}
        {/* Draws nothing, and hears what other devices ask for from the first moment on. */}
        {Companion && <Companion />}
      </View>
    </PlayerContext>
  );
};

const styles = StyleSheet.create({
  player: { flex: 1, overflow: "hidden", backgroundColor: "#000" },
  noPointer: web({ cursor: "none" }),
});
