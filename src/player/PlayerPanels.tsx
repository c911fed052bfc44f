/*
 * Turns the name of the open panel into that panel, and hands it its slice of the player's state.
 * At most one panel is drawn, since a single value in the chrome selects it. Choices flow back
 * through the handlers passed in, some of them wrapped by the chrome's choose so that a television
 * closes the panel afterwards.
 */
import type { Playback } from "../source/contract/playback";
import type { Episode, Title } from "../source/contract/titles";
import type { PlayerChrome } from "./contract/PlayerChrome";
import type { PlaybackSpeed, PlayerState } from "./contract/PlayerState";
import { AudioPanel } from "./panels/AudioPanel";
import { EpisodesPanel } from "./panels/EpisodesPanel";
import { SpeedAndVersionPanel } from "./panels/SpeedAndVersionPanel";
import { SubtitlesPanel } from "./panels/SubtitlesPanel";
import { VolumePanel } from "./panels/VolumePanel";
import type { SubtitleSelection } from "./subtitles/useSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import type { TrackChoices } from "./useTrackChoices";

type PlayerPanelsProps = Pick<PlaybackSpeed, "speed" | "setSpeed"> & {
  title: Title;
  episodeId?: string;
  seasonEpisodes: readonly Episode[];
  playback: Playback;
  video: PlayerState;
  chrome: PlayerChrome;
  subtitles: SubtitleSelection;
  choices: TrackChoices;
  /**
   * Turns off the choice of versions in the settings panel.
   */
  isFile: boolean;
};

/** The panel that is open, if any. */
export const PlayerPanels = (props: PlayerPanelsProps) => {
  const { title, episodeId, seasonEpisodes, playback, video, subtitles, choices, speed, setSpeed, isFile } = props;
  // The anchor goes to whichever panel is drawn, as it belongs to the key that opened it.
  const { panel, anchor, choose } = props.chrome;
  const { savedVersions } = usePlayerSurroundings();
  // The hook above has to stay ahead of this switch, so that it runs whichever panel is open, or
  // none.
  switch (panel) {
    // These handlers aren't wrapped in choose, so the panel stays open on a television while the
    // volume is changed step by step.
    case "volume":
      return (
        <VolumePanel
          anchor={anchor}
          volume={video.volume}
          muted={video.muted}
          onVolume={video.setVolume}
          onToggleMute={video.toggleMute}
        />
      );
    // Two failures are told apart: listFailed means the search for tracks went wrong, trackFailed
    // that the chosen one did. The latter counts only while serviceTrackId is set, so an error
    // left in cueStream isn't reported for other choices.
    case "subtitles": {
      const { subtitleId, subtitleOptions, chooseSubtitle, service, serviceTrackId, cueStream } = subtitles;
      return (
        <SubtitlesPanel
          anchor={anchor}
          subtitleId={subtitleId}
          options={subtitleOptions}
          onChoose={choose(chooseSubtitle)}
          searching={service.loading}
          listFailed={service.error !== null}
          trackFailed={serviceTrackId !== null && cueStream.status === "error"}
          trackError={cueStream.error}
        />
      );
    }
    // The list comes from the playback, but the mark on the current track from the choices.
    case "audio":
      return (
        <AudioPanel
          anchor={anchor}
          tracks={playback.audioTracks}
          selectedId={choices.audioTrackId}
          onChoose={choose(choices.chooseAudio)}
        />
      );
    // Only the speed goes through choose; version and quality reach their handlers directly.
    // Downloads are looked up by episode for a series alone: a film passes undefined even if an
    // episodeId is present.
    case "settings":
      return (
        <SpeedAndVersionPanel
          anchor={anchor}
          titleId={title.id}
          episodeId={episodeId}
          playback={playback}
          speed={speed}
          onSpeed={choose(setSpeed)}
          downloads={savedVersions(title.id, title.kind === "series" ? episodeId : undefined)}
          versions={!isFile}
          onVersion={choices.chooseVersion}
          onQuality={choices.chooseQuality}
        />
      );
    case "episodes":
      return <EpisodesPanel anchor={anchor} titleId={title.id} episodeId={episodeId} episodes={seasonEpisodes} />;
    // Reached with "none", the state in which no panel is open.
    default:
      return null;
  }
};
