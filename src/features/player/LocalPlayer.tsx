import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { useCloseLayer } from "../../ui/overlays/closing";
import { web } from "../../ui/theme/web";
import { PlayerControls } from "./controls/PlayerControls";
import { UpNextCard } from "./controls/UpNextCard";
import { usePlayerChrome } from "./controls/usePlayerChrome";
import type { PlayerState } from "./engine/PlayerState";
import { usePlaybackSpeed } from "./engine/usePlaybackSpeed";
import { useStart } from "./engine/useStart";
import { useVideoPlayback } from "./engine/useVideoPlayback";
import { useNextEpisode } from "./episodes/useNextEpisode";
import { useUpNext } from "./episodes/useUpNext";
import { usePauseWhenHidden } from "./keys/usePauseWhenHidden";
import { usePlayerKeys } from "./keys/usePlayerKeys";
import { useSeekBarRemote } from "./keys/useSeekBarRemote";
import { useTvRemote } from "./keys/useTvRemote";
import { WaitingNotice } from "./PlayerLoading";
import { PlayerNotices } from "./PlayerNotices";
import { PlayerPanels } from "./PlayerPanels";
import { PlayerPicture } from "./PlayerPicture";
import { usePictures } from "./previews/usePictures";
import { useSkipping } from "./previews/useSkipping";
import type { PlaybackReporter } from "./reports/PlaybackReporter";
import { useReports } from "./reports/useReports";
import { usePlayerScreen } from "./screen/usePlayerScreen";
import { PlayerSubtitles } from "./subtitles/PlayerSubtitles";
import type { SubtitleChoice } from "./subtitles/tracks/findAgain";
import { useSubtitles } from "./subtitles/useSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import { useGoOnWithoutCopy } from "./useGoOnWithoutCopy";
import type { Player } from "./usePlayer";
import { PlayerContext } from "./usePlayer";
import { type Restarts, useTrackChoices } from "./useTrackChoices";

/** How long a film's picture has the page and the server to itself: all else would hold it up. */
export const PICTURE_FIRST_MS = 500;
/** Once it plays, its first frames are still to be drawn. */
const FIRST_FRAMES_MS = 100;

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
  const { casting, Companion } = usePlayerSurroundings();
  const { navigate } = useRouter();
  const { item, startAt } = useStart({ ...props, isFile });

  const next = useNextEpisode(title, trailerId ? undefined : episodeId);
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
  const pictures = usePictures({ playback, trailerId, isAfterPicture, duration });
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

  const { skipping, inCredits } = useSkipping({
    titleId: title.id,
    episodeId,
    trailerId,
    file: isFile,
    isAfterPicture,
    playhead,
    duration,
    next,
    seek,
    reveal,
  });
  const upNext = useUpNext({ titleId: title.id, next, playhead, duration, inCredits, casting });
  useReports({ video, playback, trailerId, item, fileReporter });
  const screen = usePlayerScreen(video, subtitles);

  usePlayerKeys({ ...video, ...speed, ...chrome, ...screen });
  usePauseWhenHidden(videoRef);
  useCloseLayer(() => setPanel("none"), panel !== "none");
  // The arrows of a remote move the focus among the card's buttons, too. Until there is any, they seek.
  useTvRemote({ ...video, shown: isAfterPicture && (shown || upNext.shown), reveal, seekBar });
  const choices = useTrackChoices({ playback, renewing, video, closePanel: () => setPanel("none"), restarts: props });

  const retry = () => props.onRetry?.(place());
  useGoOnWithoutCopy(playback.offlineSubtitles?.downloadId, retry);

  const trailer = title.trailers.find(({ id }) => id === trailerId);
  const player: Player = {
    played: { title, playback, renewing, renewalError, episodeId, episode: next.episode, trailerId, trailer, isFile },
    video,
    speed,
    subtitles,
    choices,
    seasonEpisodes: next.seasonEpisodes,
    upNext,
    skipping,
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
