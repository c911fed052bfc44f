/*
 * Follows the playhead and renders anew only when the due cues differ.
 */
import { useEffect, useState } from "react";
import type { ActiveCues, SubtitleCueBuffer } from "../../../../source/playbackRules/cues/createCueBuffer";
import type { VideoRef } from "../../engine/PlayerState";
import { followVideo } from "./followVideo";
import { isSameList } from "./isSameList";

const NO_CUES: ActiveCues = { text: [], image: null };

const isSame = (a: ActiveCues, b: ActiveCues) => a.image === b.image && isSameList(a.text, b.text);

/** The cues that are due at the playhead. Most looks change nothing. */
export const useActiveCues = (buffer: SubtitleCueBuffer, videoRef: VideoRef): ActiveCues => {
  const [cues, setCues] = useState(NO_CUES);

  useEffect(() => {
    // Undefined until the first look, so that a new buffer's cues replace those of the one before
    // even when none are due.
    let shown: ActiveCues | undefined;
    let seen = { sec: -1, version: -1 };
    return followVideo(videoRef, (sec) => {
      const { version } = buffer;
      // The version counts beside the time: on a paused video the second stays the same while the
      // buffer may change.
      if (sec === seen.sec && version === seen.version) return;
      seen = { sec, version };
      const due = buffer.activeAt(sec);
      if (shown && isSame(shown, due)) return;
      shown = due;
      setCues(due);
    });
  }, [buffer, videoRef]);

  return cues;
};
