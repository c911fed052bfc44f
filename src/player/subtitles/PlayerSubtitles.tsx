import { useMemo } from "react";
import { subtitleStyleFrom } from "../../ui/subtitles/subtitleStyle";
import { useTheme } from "../../ui/theme/appearance";
import type { VideoRef } from "../contract/PlayerState";
import { usePlayerSize } from "../controls/usePlayerSize";
import { FileCueOverlay } from "./overlay/FileCueOverlay";
import { SubtitleOverlay } from "./overlay/SubtitleOverlay";
import type { ShownSubtitles } from "./useSubtitles";

/** What the controls cover from below. */
const CONTROLS_HEIGHT = { phone: 150, large: 130 };

type PlayerSubtitlesProps = { subtitles: ShownSubtitles; videoRef: VideoRef; controlsShown: boolean };

/** The chosen subtitles, over the picture and under the controls. */
export const PlayerSubtitles = ({ subtitles, videoRef, controlsShown }: PlayerSubtitlesProps) => {
  const { settings } = useTheme();
  const look = useMemo(() => subtitleStyleFrom(settings), [settings]);
  const { phone, tvUnit } = usePlayerSize();
  const covered = controlsShown ? CONTROLS_HEIGHT[phone ? "phone" : "large"] * tvUnit : 0;
  const { buffer, cues, cue, cueStream } = subtitles;
  const shared = { videoRef, look, covered };
  if (buffer) return <SubtitleOverlay {...shared} buffer={buffer} loading={cueStream.status === "loading"} />;
  return cues.length > 0 && <FileCueOverlay {...shared} text={cue?.text} />;
};
