import { useEffect } from "react";
import { floatSubtitles, landSubtitles } from "../../../platform/video/floatingSubtitles";
import type { VideoRef } from "../contract/PlayerState";
import { floatingCues } from "./floatingCues";
import type { SubtitleSelection } from "./useSubtitles";

/** While a stream loads, more cues come. */
const REFRESH_MS = 400;

type PipSubtitlesInput = { videoRef: VideoRef; alone: boolean; subtitles: SubtitleSelection };

/** Lets the subtitles follow the video to where the page can't draw over it: into its floating window, or a screen of its own. */
export const usePipSubtitles = ({ videoRef, alone, subtitles: { buffer, cues } }: PipSubtitlesInput) => {
  useEffect(() => {
    const video = videoRef.current;
    if (!alone || !video) return;
    let shown: number | undefined;
    const refresh = () => {
      if (buffer && buffer.version === shown) return;
      shown = buffer?.version;
      floatSubtitles(video, floatingCues(buffer, cues));
    };
    refresh();
    const timer = buffer && setInterval(refresh, REFRESH_MS);
    return () => {
      if (timer) clearInterval(timer);
      landSubtitles(video);
    };
  }, [videoRef, alone, buffer, cues]);
};
