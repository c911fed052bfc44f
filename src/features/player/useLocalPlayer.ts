/*
 * Runs one playback on this device and joins the parts of the player into a single `Player` value.
 * The video comes first, for the hooks after it work on its element, playhead, `seek` and `place`.
 * What they find feeds later ones: credits count as being near the end, and a focused seek bar
 * keeps the controls shown. `trailerId` and `fileReporter` mark the playbacks that aren't a
 * title's own film or episode, and several steps branch on them. Whatever needs a new playback
 * goes back to the caller through the callbacks of the input, with the place where the video
 * stands.
 */
import { useMemo, useState } from "react";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { newerReportedPosition } from "../../source/playbackRules/instances";
import { useSettings } from "../../source/SettingsProvider";
import { useSource } from "../../source/SourceProvider";
import { useCloseLayer } from "../../ui/overlays/closing";
import type { Player } from "./contract/Player";
import { UP_NEXT_SEC } from "./controls/UpNextCard";
import { usePlayerChrome } from "./controls/usePlayerChrome";
import { useAtPlayhead } from "./engine/useAtPlayhead";
import { usePlaybackSpeed } from "./engine/usePlaybackSpeed";
import { useVideoPlayback } from "./engine/useVideoPlayback";
import { useNextEpisode } from "./episodes/useNextEpisode";
import { usePrefetchNextEpisode } from "./episodes/usePrefetchNextEpisode";
import { usePauseWhenHidden } from "./keys/usePauseWhenHidden";
import { usePlayerKeys } from "./keys/usePlayerKeys";
import { useSeekBarRemote } from "./keys/useSeekBarRemote";
import { useTvRemote } from "./keys/useTvRemote";
import { playedItem, savedRatio } from "./playedItem";
import { useFramePictures } from "./previews/useFramePictures";
import { usePreviewFrames } from "./previews/usePreviewFrames";
import { useSegmentSkip } from "./previews/useSegmentSkip";
import { useSkipSegments } from "./previews/useSkipSegments";
import type { Restarts } from "./Restarts";
import { jellyfinReporter } from "./reports/jellyfinReporter";
import type { PlaybackReporter } from "./reports/PlaybackReporter";
import { usePlaybackReporting } from "./reports/usePlaybackReporting";
import { useFullscreenAndPip } from "./screen/useFullscreenAndPip";
import { usePipActions } from "./screen/usePipActions";
import type { SubtitleChoice } from "./subtitles/tracks/findAgain";
import { usePipSubtitles } from "./subtitles/usePipSubtitles";
import { useSubtitles } from "./subtitles/useSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import { useGoOnWithoutCopy } from "./useGoOnWithoutCopy";
import { useTrackChoices } from "./useTrackChoices";

/**
 * In seconds. A video this short or shorter offers nothing next, not even in its credits: one of
 * 100 seconds fails the test below wherever the playhead is, as does one whose length is still 0.
 */
const SHORT_SEC = 120;

/** Whether a video is near enough to its end to offer the next one. */
const showsUpNext = (at: { duration: number; remainingSec: number; inCredits: boolean }): boolean =>
  at.duration > SHORT_SEC && at.remainingSec >= 0 && (at.remainingSec <= UP_NEXT_SEC || at.inCredits);

export type LocalPlayerInput = Restarts & {
  title: Title;
  playback: Playback;
  /** Another playback is on its way, which this one only waits for. */
  renewing: boolean;
  episodeId?: string;
  trailerId?: string;
  /** Keeps the place of a file of the device, of which no server knows. */
  fileReporter?: PlaybackReporter;
  resumeAt?: number;
  /** The subtitles that the user chose for this title, and whom to tell of a choice. */
  subtitleChoice?: SubtitleChoice;
  onSubtitleChoice?(choice: SubtitleChoice): void;
  canAutoRetry: boolean;
  withSound: boolean;
};

/** Puts the player on this device together, around one playback. */
export const useLocalPlayer = (input: LocalPlayerInput): Player => {
  const { title, playback, renewing, episodeId, trailerId, fileReporter } = input;
  const isFile = fileReporter !== undefined;
  const source = useSource();
  const { casting } = usePlayerSurroundings();
  const settings = useSettings();
  // Undefined for a file or a trailer, which then have no item to look up or report under. It is
  // memoized because the reporter below depends on it: a new identity in each render would make a
  // new reporter each time.
  const item = useMemo(
    () => (isFile || trailerId ? undefined : playedItem(title.kind, title.id, episodeId)),
    [isFile, trailerId, title.kind, title.id, episodeId],
  );
  // Read once, when the player mounts. What this playback reports later must not change the
  // position that it began from.
  const [reportedSec] = useState(() => newerReportedPosition(source.getSession(), item, playback.savedAt));

  // A trailer passes no episode, even when it was opened from one.
  const { episode, seasonEpisodes, ...next } = useNextEpisode(title, trailerId ? undefined : episodeId);
  const video = useVideoPlayback({
    ...input,
    reportedSec,
    resumeRatio: trailerId ? 0 : savedRatio(title, episodeId),
  });
  const { videoRef, playhead, duration, playing, togglePlay, seek, place } = video;
  const speed = usePlaybackSpeed(videoRef);
  const { segments, inCredits, ...under } = useSkipSegments({
    titleId: title.id,
    episodeId,
    trailerId,
    file: isFile,
    playhead,
    duration,
  });
  // Before the length is known nothing can be skipped, and the playhead isn't where the video will begin.
  const segment = duration > 0 ? under.segment : undefined;
  const frames = usePreviewFrames(playback, trailerId);
  const pictures = useFramePictures({ playback, frames, duration });
  const subtitles = useSubtitles({
    playback,
    videoRef,
    kept: input.subtitleChoice,
    onChoose: input.onSubtitleChoice,
  });
  // This has to come before the chrome, which takes `focused` from it.
  const seekBar = useSeekBarRemote(video);
  const chrome = usePlayerChrome({ playing, togglePlay, keepShown: seekBar.focused });
  const { shown, panel, setPanel, reveal } = chrome;

  // With a duration of 1500 and the playhead at 1400, 100 seconds remain. That is near the end if
  // `UP_NEXT_SEC` is at least 100, or if the credits are running.
  const nearsEnd = useAtPlayhead(playhead, (sec) => showsUpNext({ duration, remainingSec: duration - sec, inCredits }));
  // The card needs a next episode, a playhead near the end, a user who hasn't hidden it, and no
  // casting. Autoplay counts as on until the settings say false, so also while there are none.
  const upNext = {
    episode: next.upNext,
    shown: next.upNext !== undefined && nearsEnd && !next.upNextHidden && !casting,
    hidden: next.upNextHidden,
    autoplay: settings?.autoplayNext !== false,
    play: next.playNext,
    hide: next.hideUpNext,
  };

  // A trailer reports nothing, a file uses the reporter it came with, and the rest goes to the
  // server. The memo keeps one reporter for as long as the playback and its item stay the same.
  const reporter = useMemo(
    () => (trailerId ? undefined : (fileReporter ?? jellyfinReporter(source, playback, item))),
    [trailerId, fileReporter, source, playback, item],
  );
  usePlaybackReporting({ ...video, reporter });

  const screen = useFullscreenAndPip(videoRef);
  usePipActions(video);
  usePipSubtitles({ videoRef, alone: screen.alone, subtitles });
  usePlayerKeys({ ...video, ...speed, ...chrome, ...screen });
  usePauseWhenHidden(videoRef);
  useCloseLayer(() => setPanel("none"), panel !== "none");
  // The arrows of a remote move the focus among the card's keys, too.
  useTvRemote({ ...video, shown: shown || upNext.shown, reveal, seekBar });
  usePrefetchNextEpisode({ titleId: title.id, upNext: next.upNext, playhead, duration });
  const skip = useSegmentSkip({ segment, trailerId, upNext: next.upNext, playNext: next.playNext, seek, reveal });
  const choices = useTrackChoices({ playback, renewing, video, closePanel: () => setPanel("none"), restarts: input });

  // `place` is asked at the moment of the call, so the new playback goes on from where the video
  // stands then, not from where it stood at the last render.
  const retry = () => input.onRetry(place());
  // A playback without a download passes undefined here, which matches no download and so sets off
  // no retry.
  useGoOnWithoutCopy(playback.offlineSubtitles?.downloadId, retry);

  const trailer = title.trailers.find(({ id }) => id === trailerId);
  return {
    played: { title, playback, renewing, episodeId, episode, trailerId, trailer, isFile },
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
};
