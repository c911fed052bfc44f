import type { FloatingCue } from "../../../platform/video/floatingSubtitles";
import type { SubtitleCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import type { SubtitleCue } from "./fileCues/SubtitleCue";

const plain = (text: string) => text.replace(/&/g, "&amp;").replace(/</g, "&lt;");

/** The tags of a streamed cue stay tags. */
const withTags = (text: string) => plain(text).replace(/&lt;(\/?[ibu]>)/gi, "<$1");

/** The chosen subtitles as the floating window takes them. Pictures don't go there. */
export const floatingCues = (
  buffer: Pick<SubtitleCueBuffer, "texts"> | null,
  cues: readonly SubtitleCue[],
): FloatingCue[] =>
  buffer
    ? buffer.texts.map(({ s, e, t }) => ({ start: s, end: e, text: withTags(t) }))
    : cues.map(({ start, end, text }) => ({ start, end, text: plain(text) }));
