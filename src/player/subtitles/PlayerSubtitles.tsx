import type { VideoRef } from "../contract/PlayerState";
import type { SubtitleSelection } from "../contract/subtitles";

type PlayerSubtitlesProps = { subtitles: SubtitleSelection; videoRef: VideoRef; controlsShown: boolean };

/** The chosen subtitles, over the picture and under the controls. */
export const PlayerSubtitles = (_props: PlayerSubtitlesProps) => null;
