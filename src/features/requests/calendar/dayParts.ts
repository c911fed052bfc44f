/*
 * Splits a day into the pieces that a date column shows, with the year left empty when it is
 * today's.
 */
import { dayHeading } from "../../../lib/countdown";
import { counted } from "../../../lib/counted";
import { MONTHS, WEEKDAYS } from "../../../lib/dateNames";

/** A day as a column of its own shows it: "TOMORROW", "SAT · MAR", "15". */
export const dayParts = (day: string, today: string) => {
  // Midnight UTC, read back with the UTC getters, so the device's time zone can't shift the
  // weekday or date.
  const date = new Date(`${day}T00:00:00Z`);
  const [near] = /^(TODAY|TOMORROW|YESTERDAY)/.exec(dayHeading(day, today)) ?? [];
  return {
    near,
    weekday: WEEKDAYS[date.getUTCDay()]!,
    month: MONTHS[date.getUTCMonth()]!,
    year: day.slice(0, 4) === today.slice(0, 4) ? "" : day.slice(0, 4),
    number: String(date.getUTCDate()),
  };
};

export const releaseCount = (count: number) => counted(count, "release").toUpperCase();
