import { secondsToTicks } from "../../../lib/ticks";
import type { Title } from "../../../source/contract/titles";
import { getResumeState } from "../../../source/resumeState";

export type StartWishes = {
  /** What the screen asks for, 0 included. */
  resumeAt?: number;
  /** What this app has told the server a moment ago. */
  reportedSec?: number;
  /** What the server keeps; 0 where it keeps no place. */
  startSec?: number;
  /** The saved progress as a part of the length. */
  resumeRatio: number;
};

/** How much has been seen of what plays, from 0 to 1. */
export const savedRatio = ({ kind, progress }: Title, episodeId: string | undefined): number => {
  if (!progress || (kind === "series" && progress.episodeId !== episodeId)) return 0;
  return progress.durationSec > 0 ? progress.positionSec / progress.durationSec : 0;
};

const NEARLY_ALL = 0.97;

/** Where a video begins, in seconds; undefined for its own beginning. */
export const startPosition = (
  { resumeAt, reportedSec, startSec, resumeRatio }: StartWishes,
  durationSec: number,
): number | undefined => {
  if (resumeAt !== undefined) return resumeAt;
  if (reportedSec !== undefined) return isResumable(reportedSec, durationSec) ? reportedSec : 0;
  // A player that stands at the beginning isn't moved there: that would hold up the picture.
  if (startSec !== undefined) return startSec || undefined;
  const known = Number.isFinite(durationSec) && durationSec > 0;
  return known && resumeRatio > 0 && resumeRatio < NEARLY_ALL ? resumeRatio * durationSec : undefined;
};

const isResumable = (sec: number, durationSec: number) =>
  getResumeState({
    RunTimeTicks: secondsToTicks(durationSec),
    UserData: { PlaybackPositionTicks: secondsToTicks(sec) },
  }).isResumable;
