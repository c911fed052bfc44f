/*
 * Reads a saved track's events once per choice and hands them on as a filled buffer, the form that
 * streamed cues have too.
 */
import { useEffect, useState } from "react";
import { createCueBuffer, type SubtitleCueBuffer } from "../../../../source/playbackRules/cues/createCueBuffer";
import { useSource } from "../../../../source/SourceProvider";

/** The cues of a track that was saved with a download; null until they are read. */
export const useSavedCues = (downloadId: string | undefined, trackId: string | null): SubtitleCueBuffer | null => {
  const source = useSource();
  const [buffer, setBuffer] = useState<SubtitleCueBuffer | null>(null);

  useEffect(() => {
    // Cues of the track before mustn't show while the new one is read.
    setBuffer(null);
    if (!downloadId || trackId === null) return;
    let current = true;
    const read = async () => {
      const events = await source.getOfflineSubtitleCues?.(downloadId, trackId);
      // An answer to an earlier choice is dropped.
      if (!current || !events) return;
      const whole = createCueBuffer();
      whole.add(events);
      // Nothing more will come, so the whole time counts as loaded.
      whole.markLoaded(0, Number.MAX_SAFE_INTEGER);
      setBuffer(whole);
    };
    // A failed read leaves null.
    read().catch(() => {});
    return () => {
      current = false;
    };
  }, [source, downloadId, trackId]);

  return buffer;
};
