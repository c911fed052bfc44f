import { useState } from "react";
import type { SubtitleSelection, SubtitlesInput } from "../contract/subtitles";

/** The subtitles that can be had for a playback, and the user's choice among them. */
export const useSubtitles = (_input: SubtitlesInput): SubtitleSelection => {
  const [subtitleId, chooseSubtitle] = useState("off");
  return {
    subtitleId,
    chooseSubtitle,
    subtitleOptions: [],
    service: { loading: false, error: null },
    serviceTrackId: null,
    cueStream: { status: "idle", error: null },
  };
};
