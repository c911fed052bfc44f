import { useEffect } from "react";
import { type FloatingCue, floatSubtitles, landSubtitles } from "../../../platform/video/floatingSubtitles";
import type { SubtitleCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import type { VideoRef } from "../engine/PlayerState";
import type { SubtitleCue } from "./fileCues/SubtitleCue";
import type { SubtitleSelection } from "./useSubtitles";

const plain = (text: string) => text.replace(/&/g, "&amp;").replace(/</g, "&lt;");

/** The tags of a streamed cue stay tags. */
const withTags = (text: string) => plain(text).replace(/&lt;(\/?[ibu]>)/gi, "<$1");

/** The chosen subtitles as the floating window takes them. Pictures don't go there. */
const floatingCues = (buffer: Pick<SubtitleCueBuffer, "texts"> | null, cues: readonly SubtitleCue[]): FloatingCue[] =>
  buffer
    ? buffer.texts.map(({ s, e, t }) => ({ start: s, end: e, text: withTags(t) }))
    : cues.map(({ start, end, text }) => ({ start, end, text: plain(text) }));

/** While a stream loads, more cues come. */
const REFRESH_MS = 400;

type PipSubtitlesInput = { videoRef: VideoRef; alone: boolean; subtitles: SubtitleSelection };

/** Lets the subtitles follow the video to where the page can't draw over it: a floating window, or a screen of its own. */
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
