import { useEffect, useEffectEvent, useRef } from "react";
import type { SkipSegment } from "../../../source/contract/playback";
import type { Episode } from "../../../source/contract/titles";
import { useSettings } from "../../../source/SettingsProvider";
import { useToast } from "../controls/useToast";
import { activeSegment } from "./activeSegment";

type SegmentSkipInput = {
  segments: readonly SkipSegment[] | undefined;
  /** The one under the playhead. */
  segment: SkipSegment | undefined;
  trailerId?: string;
  upNext: Episode | undefined;
  playNext(): void;
  seek(sec: number): void;
  reveal(): void;
};

export type SegmentSkip = {
  skip(segment: SkipSegment): void;
  /** The user lets the player skip the present one by itself. */
  skipsItself: boolean;
  skippedToast: string | undefined;
};

const TOAST_MS = 2200;
/** What begins this soon after a part follows it. */
const FOLLOWS_SEC = 1;

/** What the player may leave out by itself, and says then. */
const SKIPPED: Readonly<Record<SkipSegment["kind"], string | undefined>> = {
  intro: "INTRO SKIPPED",
  recap: "RECAP SKIPPED",
  preview: "PREVIEW SKIPPED",
  credits: undefined,
};

const keyOf = ({ kind, startSec }: SkipSegment) => `${kind}|${startSec}`;

/** Leaves out a part of the video, by the button or by itself. */
export const useSegmentSkip = (player: SegmentSkipInput): SegmentSkip => {
  const { segments, segment, trailerId, upNext, playNext, seek, reveal } = player;
  const settings = useSettings();
  const autoSkip = settings?.introSkip === "auto";
  const skipped = useRef(new Set<string>());
  const [skippedToast, showToast] = useToast(TOAST_MS);

  const segmentKey = segment && keyOf(segment);
  const skipByItself = useEffectEvent(() => {
    // Whoever goes back into a part wants to see it.
    const told = segment && SKIPPED[segment.kind];
    if (!told || trailerId || skipped.current.has(keyOf(segment))) return;
    skipped.current.add(keyOf(segment));
    seek(segment.endSec);
    showToast(told);
  });
  useEffect(() => {
    if (autoSkip && segmentKey) skipByItself();
  }, [autoSkip, segmentKey]);

  return {
    skip({ kind, endSec }) {
      if (kind === "credits" && upNext && !trailerId) return playNext();
      seek(endSec);
      // The controls would take the focus from the key that skips the next part.
      if (!activeSegment(segments, endSec + FOLLOWS_SEC)) reveal();
    },
    skipsItself: autoSkip && segment !== undefined && SKIPPED[segment.kind] !== undefined,
    skippedToast,
  };
};
