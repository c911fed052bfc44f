import type { PlayerState } from "../engine/PlayerState";
import { usePipSubtitles } from "../subtitles/usePipSubtitles";
import type { SubtitleSelection } from "../subtitles/useSubtitles";
import { useFullscreenAndPip } from "./useFullscreenAndPip";
import { usePipActions } from "./usePipActions";

/** The whole screen, or a window that floats, with its buttons and subtitles. */
export const usePlayerScreen = (video: PlayerState, subtitles: SubtitleSelection) => {
  const screen = useFullscreenAndPip(video.videoRef);
  usePipActions(video);
  usePipSubtitles({ videoRef: video.videoRef, alone: screen.alone, subtitles });
  return screen;
};
