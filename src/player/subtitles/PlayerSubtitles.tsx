import { useMemo } from "react";
import { subtitleStyleFrom } from "../../ui/subtitles/subtitleStyle";
import { useTheme } from "../../ui/theme/appearance";
import type { VideoRef } from "../contract/PlayerState";
import { type PlayerSize, usePlayerSize } from "../controls/usePlayerSize";
import { FileCueOverlay } from "./overlay/FileCueOverlay";
import { SubtitleOverlay } from "./overlay/SubtitleOverlay";
import type { SubtitleSelection } from "./useSubtitles";

/** How far up the seek bar reaches. Narrow players have the clock in a line of its own below it. */
const controlsHeight = ({ phone, narrow }: PlayerSize) => {
  if (narrow) return 138;
  return phone ? 104 : 120;
};

type PlayerSubtitlesProps = { subtitles: SubtitleSelection; videoRef: VideoRef; controlsShown: boolean };

/** The chosen subtitles, over the picture and under the controls. */
export const PlayerSubtitles = ({ subtitles, videoRef, controlsShown }: PlayerSubtitlesProps) => {
  const { settings } = useTheme();
  const look = useMemo(() => subtitleStyleFrom(settings), [settings]);
  const size = usePlayerSize();
  const covered = controlsShown ? controlsHeight(size) * size.tvUnit : 0;
  const { buffer, cues, cueStream } = subtitles;
  const shared = { videoRef, look, covered };
  if (buffer) return <SubtitleOverlay {...shared} buffer={buffer} loading={cueStream.status === "loading"} />;
  return cues.length > 0 && <FileCueOverlay {...shared} cues={cues} />;
};
