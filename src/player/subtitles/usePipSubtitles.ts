import { useEffect } from "react";
import { floatSubtitles, landSubtitles } from "../../platform/video/floatingSubtitles";
import type { VideoRef } from "../contract/PlayerState";
import { floatingCues } from "./floatingCues";
import type { SubtitleSelection } from "./useSubtitles";

/** While a stream loads, more cues come. */
const REFRESH_MS = 400;

type PipSubtitlesInput = { videoRef: VideoRef; pip: boolean; subtitles: SubtitleSelection };

/** Lets the subtitles follow the video into its floating window. */
export const usePipSubtitles = ({ videoRef, pip, subtitles: { buffer, cues } }: PipSubtitlesInput) => {
  useEffect(() => {
    const video = videoRef.current;
    if (!pip || !video) return;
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
  }, [videoRef, pip, buffer, cues]);
};
