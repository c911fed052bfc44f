import { useEffect, useEffectEvent, useRef } from "react";
import type { SkipSegment } from "../../../source/contract/playback";
import type { Episode } from "../../../source/contract/titles";
import { useSettings } from "../../../source/SettingsProvider";
import { useToast } from "../controls/useToast";

type SegmentSkipInput = {
  segment: SkipSegment | undefined;
  trailerId?: string;
  upNext: Episode | undefined;
  playNext(): void;
  seek(sec: number): void;
  reveal(): void;
};

export type SegmentSkip = {
  skip(segment: SkipSegment): void;
  /** The user lets the player skip intros and recaps by itself. */
  autoSkip: boolean;
  skippedToast: string | undefined;
};

const TOAST_MS = 2200;

const keyOf = ({ kind, startSec }: SkipSegment) => `${kind}|${startSec}`;

/** Leaves out a part of the video, by the button or by itself. */
export const useSegmentSkip = (player: SegmentSkipInput): SegmentSkip => {
  const { segment, trailerId, upNext, playNext, seek, reveal } = player;
  const settings = useSettings();
  const autoSkip = settings?.introSkip === "auto";
  const skipped = useRef(new Set<string>());
  const [skippedToast, showToast] = useToast(TOAST_MS);

  const segmentKey = segment && keyOf(segment);
  const skipByItself = useEffectEvent(() => {
    // Whoever goes back into a part wants to see it.
    if (!segment || segment.kind === "credits" || trailerId || skipped.current.has(keyOf(segment))) return;
    skipped.current.add(keyOf(segment));
    seek(segment.endSec);
    showToast(segment.kind === "recap" ? "RECAP SKIPPED" : "INTRO SKIPPED");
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
    skippedToast,
  };
};
