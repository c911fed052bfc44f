import { useEffect, useState } from "react";
import type { VideoRef } from "../../contract/PlayerState";
import type { SubtitleCue } from "../fileCues/SubtitleCue";
import { atEachFrame } from "./atEachFrame";

/** The cue of a subtitle file that is due at the playhead. */
export const useFileCue = (cues: readonly SubtitleCue[], videoRef: VideoRef): SubtitleCue | undefined => {
  const [cue, setCue] = useState<SubtitleCue>();
  useEffect(
    () => atEachFrame(videoRef, (sec) => setCue(cues.find(({ start, end }) => start <= sec && sec < end))),
    [cues, videoRef],
  );
  return cue;
};
