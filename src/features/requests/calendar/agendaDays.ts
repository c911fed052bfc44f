import { dayText } from "../../../lib/countdown";
import { daysBetween } from "../../../lib/days";

export const FIRST_HORIZON = 30;

const moreDays = (count: number) => `${count} more ${count === 1 ? "day" : "days"}`;

/**
 * Which of the days to come are shown, when those fewer than `horizon` days away are; and what shows more of them, each
 * time at least one.
 */
export const daysAhead = (days: readonly string[], today: string, horizon: number) => {
  const shown = days.filter((day) => daysBetween(today, day) < horizon);
  const next = days[shown.length];
  if (next === undefined) return { shown };
  const hidden = moreDays(days.length - shown.length);
  return {
    shown,
    later: {
      next,
      label: shown.length > 0 ? `Show later · ${hidden}` : `Next release ${dayText(next, today).toLowerCase()}`,
      horizon: Math.max(horizon + FIRST_HORIZON, daysBetween(today, next) + 1),
    },
  };
};

const RECENT_DAYS = 3;

/** The latest days first, a few of them unless all are wanted. */
export const daysBack = (days: readonly string[], all: boolean) => {
  const latest = [...days].reverse();
  const left = latest.length - RECENT_DAYS;
  if (all || left <= 0) return { shown: latest };
  const earlier = { next: latest[RECENT_DAYS], label: `Show earlier · ${moreDays(left)}` };
  return { shown: latest.slice(0, RECENT_DAYS), earlier };
};
