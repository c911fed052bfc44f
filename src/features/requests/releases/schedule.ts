/*
 * Picks out one title's releases and orders them on the copy that `filter` makes, so the caller's
 * list keeps its order.
 */
import type { CalendarEntry } from "../../../source/contract/calendar";

/** One title's releases, earliest first. */
export const scheduleFor = (entries: readonly CalendarEntry[], titleId: string) =>
  entries
    .filter((entry) => entry.title.id === titleId)
    .sort(
      (a, b) =>
        byDay(a, b) || (a.seasonNumber ?? 0) - (b.seasonNumber ?? 0) || (a.episodeNumber ?? 0) - (b.episodeNumber ?? 0),
    );

/**
 * Comparing as text works because in "YYYY-MM-DD" text order is day order.
 */
export const byDay = (a: { date: string }, b: { date: string }) => (a.date < b.date ? -1 : a.date > b.date ? 1 : 0);
