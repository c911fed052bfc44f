/*
 * Puts one playback on the screen and connects the hooks around it. useVideoPlayback provides the
 * playhead, the length and the ways to play and seek, which the hooks for skipping, scrubbing,
 * keys, reports and the next episode build on. usePlayerChrome decides whether controls or a panel
 * show, and the layers drawn at the end follow that. A trailer, a file of the device and a
 * server's item share this path: trailerId and fileReporter switch off or replace what doesn't
 * apply.
 */
import { useMemo, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import type { Playback } from "../source/contract/playback";
import type { Title } from "../source/contract/titles";
import { newerReportedPosition } from "../source/playbackRules/instances";
import { useSource } from "../source/SourceProvider";
import { useCloseLayer } from "../ui/overlays/closing";
import { Tap } from "../ui/press/Tap";
import { useTheme } from "../ui/theme/appearance";
import { fill } from "../ui/theme/fill";
import { web } from "../ui/theme/web";
import { PlayerControls } from "./controls/PlayerControls";
import { UpNextCard } from "./controls/UpNextCard";
import { usePlayerChrome } from "./controls/usePlayerChrome";
import { nowPlaying } from "./engine/nowPlaying";
import { useAtPlayhead } from "./engine/useAtPlayhead";
import { usePlaybackSpeed } from "./engine/usePlaybackSpeed";
import { useVideoPlayback } from "./engine/useVideoPlayback";
import { showsUpNext } from "./episodes/showsUpNext";
import { useNextEpisode } from "./episodes/useNextEpisode";
import { usePrefetchNextEpisode } from "./episodes/usePrefetchNextEpisode";
import { usePauseWhenHidden } from "./keys/usePauseWhenHidden";
import { usePlayerKeys } from "./keys/usePlayerKeys";
import { useSeekBarRemote } from "./keys/useSeekBarRemote";
import { useTvRemote } from "./keys/useTvRemote";
import { PlayerNotices } from "./PlayerNotices";
import { PlayerPanels } from "./PlayerPanels";
import { playedItem, savedRatio } from "./playedItem";
import { useScrubPreview } from "./previews/useScrubPreview";
import { useSegmentSkip } from "./previews/useSegmentSkip";
import { useSkipSegments } from "./previews/useSkipSegments";
import type { Restarts } from "./Restarts";
import { jellyfinReporter } from "./reports/jellyfinReporter";
import type { PlaybackReporter } from "./reports/PlaybackReporter";
import { usePlaybackReporting } from "./reports/usePlaybackReporting";
import { useFullscreenAndPip } from "./screen/useFullscreenAndPip";
import { usePipActions } from "./screen/usePipActions";
import { PlayerSubtitles } from "./subtitles/PlayerSubtitles";
import { usePipSubtitles } from "./subtitles/usePipSubtitles";
import { useSubtitles } from "./subtitles/useSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import { useTrackChoices } from "./useTrackChoices";

type LocalPlayerProps = Restarts & {
  title: Title;
  playback: Playback;
  /** Another playback is on its way, which this one only waits for. */
  renewing: boolean;
  episodeId?: string;
  trailerId?: string;
  /** Keeps the place of a file of the device, of which no server knows. */
  fileReporter?: PlaybackReporter;
  /**
   * This and the two below aren't named in the component; they reach useVideoPlayback with the
   * spread of the props.
   */
  resumeAt?: number;
  canAutoRetry: boolean;
  withSound: boolean;
};

/** The player on this device, around one playback. */
export const LocalPlayer = (props: LocalPlayerProps) => {
  const { title, playback, renewing, episodeId, trailerId, fileReporter } = props;
  const isFile = fileReporter !== undefined;
  const source = useSource();
  const { casting } = usePlayerSurroundings();
  const { settings } = useTheme();
  // Settings that aren't there yet count as on; only an explicit false turns autoplay off.
  const autoplayNext = settings?.autoplayNext !== false;
  const trailer = title.trailers.find(({ id }) => id === trailerId);
  // Undefined for files and trailers, which have no place of their own on the server. Memoized
  // because the reporter below depends on it: a new object on each render would make a new
  // reporter each time.
  const item = useMemo(
    () => (isFile || trailerId ? undefined : playedItem(title.kind, title.id, episodeId)),
    [isFile, trailerId, title.kind, title.id, episodeId],
  );
  // Read once, when the player mounts. Positions that this player reports later don't move the
  // place where it started.
  const [reportedSec] = useState(() => newerReportedPosition(source.getSession(), item, playback.savedAt));

  // A trailer passes no episode, even if it was opened from one. The rest, such as playNext and
  // upNextHidden, is gathered in next.
  const { episode, seasonEpisodes, upNext, ...next } = useNextEpisode(title, trailerId ? undefined : episodeId);
  // The props are spread first, so the two values after them win. The saved ratio belongs to the
  // film or episode, so a trailer gets 0.
  const video = useVideoPlayback({
    ...props,
    reportedSec,
    resumeRatio: trailerId ? 0 : savedRatio(title, episodeId),
  });
  const { videoRef, playhead, duration, playing, togglePlay, seek } = video;
  const { speed, setSpeed, speedToast } = usePlaybackSpeed(videoRef);
  const skipping = useSkipSegments({ titleId: title.id, episodeId, trailerId, file: isFile, playhead, duration });
  // Before the length is known nothing can be skipped, and the playhead isn't where the video will begin.
  const segment = duration > 0 ? skipping.segment : undefined;
  const scrub = useScrubPreview({ playback, trailerId, duration });
  const subtitles = useSubtitles({ playback, videoRef });
  const seekBar = useSeekBarRemote(video);
  // scrubAt is compared with null because 0 is a valid place, the very start, and must keep the
  // controls shown, too.
  const chrome = usePlayerChrome({ playing, togglePlay, keepShown: seekBar.focused || scrub.scrubAt !== null });
  const { shown, panel, setPanel, reveal } = chrome;

  // Turns the playhead into what remains: at 3570 of 3600 seconds, remainingSec is 30.
  const nearsEnd = useAtPlayhead(playhead, (sec) =>
    showsUpNext({ duration, remainingSec: duration - sec, inCredits: skipping.inCredits }),
  );
  // Each condition can keep the card away by itself: no next episode, too early, hidden by the
  // user, or casting.
  const upNextShown = upNext !== undefined && nearsEnd && !next.upNextHidden && !casting;

  // The check for a trailer comes first, so a trailer reports nowhere, even with a fileReporter at
  // hand. A file's own reporter then goes before the server's. The memo keeps one reporter for as
  // long as playback and item stay the same.
  const reporter = useMemo(
    () => (trailerId ? undefined : (fileReporter ?? jellyfinReporter(source, playback, item))),
    [trailerId, fileReporter, source, playback, item],
  );
  usePlaybackReporting({ ...video, reporter });

  const screen = useFullscreenAndPip(videoRef);
  const { toggleFullscreen } = screen;
  usePipActions(video);
  usePipSubtitles({ videoRef, pip: screen.pip, subtitles });
  usePlayerKeys({ ...video, setSpeed, setPanel, reveal, toggleFullscreen });
  usePauseWhenHidden(videoRef);
  // Takes part only while a panel is open; closing then shuts the panel and leaves the player as
  // it is.
  useCloseLayer(() => setPanel("none"), panel !== "none");
  // The arrows of a remote move the focus among the card's keys, too.
  useTvRemote({ ...video, shown: shown || upNextShown, reveal, seekBar });
  usePrefetchNextEpisode({ titleId: title.id, upNext, playhead, duration });
  // Gets the guarded segment, not skipping.segment, so nothing can be skipped before the length is
  // known.
  const skip = useSegmentSkip({ segment, trailerId, upNext, playNext: next.playNext, seek, reveal });
  const choices = useTrackChoices({ playback, renewing, video, closePanel: () => setPanel("none"), restarts: props });

  // At the end the next episode starts only if there is one, its card wasn't hidden and autoplay
  // is on. Otherwise, as after a film, the controls appear so that the viewer can go on from
  // there.
  const onEnded = () => {
    if (upNext && !next.upNextHidden && autoplayNext) next.playNext();
    else reveal();
  };

  // The chrome hears of each press, including both of a double click; the second one also toggles
  // fullscreen.
  const onSurfacePress = (event: GestureResponderEvent) => {
    chrome.onSurfacePress(event);
    if (isDoubleClick(event)) toggleFullscreen();
  };

  // Where no z-index says otherwise, later siblings lie on top. The pressable surface comes right
  // after the video, so subtitles, notices, the card and the controls are drawn over it, and a key
  // among them gets its press before the surface does.
  return (
    <View {...chrome.pointerHandlers} role="main" style={[styles.player, !shown && styles.noPointer]}>
      {video.renderVideo({ onEnded, nowPlaying: nowPlaying({ title, episode, trailer, poster: playback.poster }) })}
      <Tap
        role="button"
        accessibilityLabel={video.showPause ? "Pause" : "Play"}
        // Among the controls there is a key for the same.
        aria-hidden={shown}
        tabIndex={shown ? -1 : 0}
        style={styles.surface}
        onPress={onSurfacePress}
        onLongPress={toggleFullscreen}
      />
      <PlayerSubtitles subtitles={subtitles} videoRef={videoRef} controlsShown={shown} />
      <PlayerNotices
        {...{ title, episodeId, video, renewing, isFile, segment, skip, speedToast }}
        upNextShown={upNextShown}
        controlsShown={shown}
        onRetry={() => props.onRetry(video.place())}
      />
      {upNextShown && (
        <UpNextCard
          episode={upNext}
          controlsShown={shown}
          autoplay={autoplayNext}
          playhead={playhead}
          duration={duration}
          onPlay={next.playNext}
          onHide={next.hideUpNext}
        />
      )}
      {shown && (
        <PlayerControls
          {...{ title, episode, episodeId, trailer, playback, video, chrome, screen, scrub, seekBar, speed }}
          segments={skipping.segments}
          subtitlesOn={subtitles.subtitleId !== "off"}
          upNextShown={upNextShown}
          file={isFile}
        />
      )}
      <PlayerPanels
        {...{ title, episodeId, seasonEpisodes, playback, video, chrome, speed, setSpeed, subtitles, choices, isFile }}
      />
    </View>
  );
};

/** On a page a press is a click, which counts those before it. Touches have the long press. */
const isDoubleClick = ({ nativeEvent }: GestureResponderEvent) => {
  // Both fields are optional, as native touch events need not carry them. Without them the answer
  // is false.
  const { detail, pointerType } = nativeEvent as { detail?: number; pointerType?: string };
  // Exactly 2, not 2 or more: a third quick click counts 3 and doesn't toggle fullscreen back.
  return detail === 2 && pointerType === "mouse";
};

/**
 * The surface covers the player, so it has to inherit the cursor; with one of its own, the pointer
 * would stay visible after noPointer hides it on the player.
 */
const styles = StyleSheet.create({
  player: { flex: 1, overflow: "hidden", backgroundColor: "#000" },
  noPointer: web({ cursor: "none" }),
  surface: { ...fill, ...web({ cursor: "inherit" }) },
});
