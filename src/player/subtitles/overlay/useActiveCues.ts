import { useRef, useState } from "react";
import type { ActiveCues, SubtitleCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import type { VideoRef } from "../../contract/PlayerState";
import { useVideoFrames } from "./useVideoFrames";

const NO_CUES: ActiveCues = { text: [], image: null };

const isSame = (a: ActiveCues, b: ActiveCues) =>
  a.image === b.image && a.text.length === b.text.length && a.text.every((cue, index) => cue === b.text[index]);

/** The cues that are due at the playhead. Most frames find the playhead moved and the same cues, and draw nothing. */
export const useActiveCues = (buffer: SubtitleCueBuffer, videoRef: VideoRef): ActiveCues => {
  const [cues, setCues] = useState(NO_CUES);
  const seen = useRef({ buffer, version: -1, sec: -1 });

  useVideoFrames(videoRef, ({ currentTime }) => {
    const { version } = buffer;
    const sec = currentTime || 0;
    const last = seen.current;
    if (last.buffer === buffer && last.version === version && last.sec === sec) return;
    seen.current = { buffer, version, sec };
    const due = buffer.activeAt(sec);
    if (!isSame(cues, due)) setCues(due);
  });

  return cues;
};
