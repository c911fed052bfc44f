/*
 * Works out from an item's position, length and marks how far it has come and whether it is
 * finished or can be resumed. getResumeState bounds the thresholds, derives the share and the
 * remainder, and settles finished before resumable, so the two never hold together. isSeenAt puts
 * seconds through the same rules.
 */
import { clamp } from "../lib/clamp";
import { secondsToTicks, TICKS_PER_MINUTE } from "../lib/ticks";

/** What decides whether something can be resumed, in the server's own names. */
export type Watchable = {
  RunTimeTicks?: number;
  UserData?: { PlaybackPositionTicks?: number; PlayedPercentage?: number; Played?: boolean; IsPlayed?: boolean };
};

type ResumeThresholds = {
  resumeMinWatchedMinutes: number;
  resumeMinWatchedPercent: number;
  finishWatchedPercent: number;
  finishRemainingMinutes: number;
};

type ResumeState = {
  playbackPositionTicks: number;
  runtimeTicks: number;
  progressPercent: number;
  remainingTicks: number;
  isFinished: boolean;
  isResumable: boolean;
};

export const DEFAULT_RESUME_THRESHOLDS: ResumeThresholds = {
  resumeMinWatchedMinutes: 2,
  resumeMinWatchedPercent: 5,
  finishWatchedPercent: 90,
  finishRemainingMinutes: 3,
};

/** The last minutes of something short would begin in its middle. */
const LAST_MINUTES_FROM_PERCENT = 80;

const RANGES: Record<keyof ResumeThresholds, [lowest: number, highest: number]> = {
  resumeMinWatchedMinutes: [0, 30],
  resumeMinWatchedPercent: [0, 50],
  finishWatchedPercent: [50, 100],
  finishRemainingMinutes: [0, 30],
};

export const normalizeResumeThresholds = (
  thresholds?: { [Key in keyof ResumeThresholds]?: unknown } | null,
): ResumeThresholds => {
  // A copy, because the loop writes into it and the defaults are shared.
  const normal = { ...DEFAULT_RESUME_THRESHOLDS };
  for (const key of Object.keys(RANGES) as (keyof ResumeThresholds)[]) {
    const value = asNumber(thresholds?.[key]);
    const [lowest, highest] = RANGES[key];
    if (Number.isFinite(value)) normal[key] = clamp(value, lowest, highest);
  }
  return normal;
};

export const getResumeState = (
  { RunTimeTicks, UserData = {} }: Watchable,
  thresholds = DEFAULT_RESUME_THRESHOLDS,
): ResumeState => {
  // Compared by identity: another object is bounded on each call, so a finishWatchedPercent of 20
  // counts as 50.
  const limits = thresholds === DEFAULT_RESUME_THRESHOLDS ? thresholds : normalizeResumeThresholds(thresholds);
  const runtimeTicks = Math.max(RunTimeTicks || 0, 0);
  const playbackPositionTicks = Math.max(UserData.PlaybackPositionTicks || 0, 0);
  const hasLength = runtimeTicks > 0;

  const positionPercent = hasLength ? (playbackPositionTicks / runtimeTicks) * 100 : 0;
  // The larger share wins: half a minute of 60 is 0.8 percent, but a PlayedPercentage of 10 makes
  // it 10.
  const progressPercent = Math.min(Math.max(positionPercent, UserData.PlayedPercentage || 0), 100);
  const remainingTicks = hasLength ? Math.max(runtimeTicks - playbackPositionTicks, 0) : 0;

  // 22 of 25 minutes is 88 percent with 3 left, so it counts. Without a length the remainder is 0
  // and could pass here, which is why nearTheEnd also asks for hasLength.
  const inLastMinutes =
    progressPercent >= LAST_MINUTES_FROM_PERCENT &&
    limits.finishRemainingMinutes > 0 &&
    remainingTicks <= limits.finishRemainingMinutes * TICKS_PER_MINUTE;
  const nearTheEnd = hasLength && (progressPercent >= limits.finishWatchedPercent || inLastMinutes);
  // The mark stays while somebody watches again. Then there is a place beside it.
  const isMarked = playbackPositionTicks === 0 && Boolean(UserData.Played ?? UserData.IsPlayed);
  const isFinished = isMarked || nearTheEnd;

  const wellBegun =
    playbackPositionTicks >= limits.resumeMinWatchedMinutes * TICKS_PER_MINUTE ||
    (hasLength && progressPercent >= limits.resumeMinWatchedPercent);
  // Limits may be 0, and then wellBegun holds at the very start; without a position there is no
  // place to go back to.
  const isResumable = !isFinished && playbackPositionTicks > 0 && wellBegun;

  return { playbackPositionTicks, runtimeTicks, progressPercent, remainingTicks, isFinished, isResumable };
};

/** Whether somebody who stops there has seen it to its end. */
export const isSeenAt = (positionSec: number, durationSec: number | undefined): boolean =>
  getResumeState({
    RunTimeTicks: secondsToTicks(durationSec),
    UserData: { PlaybackPositionTicks: secondsToTicks(positionSec) },
  }).isFinished;

/**
 * Number would turn null and blank text into 0, which is a valid limit. NaN lets the default
 * stand.
 */
const asNumber = (value: unknown) =>
  typeof value === "number" || (typeof value === "string" && value.trim()) ? Number(value) : Number.NaN;
