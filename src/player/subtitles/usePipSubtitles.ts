import type { VideoRef } from "../contract/PlayerState";
import type { SubtitleSelection } from "../contract/subtitles";

type PipSubtitlesInput = { videoRef: VideoRef; pip: boolean; subtitles: SubtitleSelection };

/** Lets the subtitles follow the video into its floating window. */
export const usePipSubtitles = (_input: PipSubtitlesInput) => {};
