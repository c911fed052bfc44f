import { useEffect, useState } from "react";
import type { VideoRef } from "../../contract/PlayerState";
import type { SubtitleCue } from "../fileCues/SubtitleCue";
import { atEachFrame } from "./atEachFrame";
import { isSameList } from "./isSameList";

/** The cues of a subtitle file that are due at the playhead. A sign and what is said over it are there together. */
export const useDueCues = (cues: readonly SubtitleCue[], videoRef: VideoRef): readonly SubtitleCue[] => {
  const [shown, show] = useState<readonly SubtitleCue[]>([]);
  useEffect(() => {
    let seen = -1;
    return atEachFrame(videoRef, (sec) => {
      if (sec === seen) return;
      seen = sec;
      const due = cues.filter(({ start, end }) => start <= sec && sec < end);
      show((before) => (isSameList(before, due) ? before : due));
    });
  }, [cues, videoRef]);
  return shown;
};
