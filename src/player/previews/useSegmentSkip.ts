import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { SkipSegment } from "../../source/contract/playback";
import { useTheme } from "../../ui/theme/appearance";
import type { SegmentSkip, SegmentSkipInput } from "../contract/previews";

const TOAST_MS = 2200;

const keyOf = ({ kind, startSec }: SkipSegment) => `${kind}|${startSec}`;

/** Leaves out a part of the video, by the key or by itself. */
export const useSegmentSkip = (player: SegmentSkipInput): SegmentSkip => {
  const { segment, trailerId, upNext, playNext, seek, reveal } = player;
  const { settings } = useTheme();
  const autoSkip = settings?.introSkip === "auto";
  const skipped = useRef(new Set<string>());
  // A record, so that a second notice of the same words starts the time anew.
  const [toast, setToast] = useState<{ text: string }>();

  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(undefined), TOAST_MS);
    return () => clearTimeout(timer);
  }, [toast]);

  const segmentKey = segment && keyOf(segment);
  const skipByItself = useEffectEvent(() => {
    // Whoever goes back into a part wants to see it.
    if (!segment || segment.kind === "credits" || trailerId || skipped.current.has(keyOf(segment))) return;
    skipped.current.add(keyOf(segment));
    seek(segment.endSec);
    setToast({ text: segment.kind === "recap" ? "RECAP SKIPPED" : "INTRO SKIPPED" });
  });
  useEffect(() => {
    if (autoSkip && segmentKey) skipByItself();
  }, [autoSkip, segmentKey]);

  return {
    skip({ kind, endSec }) {
      if (kind === "credits" && upNext && !trailerId) return playNext();
      seek(endSec);
      reveal();
    },
    autoSkip,
    skippedToast: toast?.text,
  };
};
