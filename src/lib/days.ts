import { twoDigits } from "./twoDigits";

/** A day is a text "YYYY-MM-DD". Days are counted on UTC midnights, so that no time zone can shift them. */
export const DAY_MS = 86_400_000;

/** The device's own calendar date. */
export const localDay = (moment: Date | number = Date.now()) => {
  const date = new Date(moment);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
};

export const addDays = (day: string, count: number) =>
  new Date(midnight(day) + count * DAY_MS).toISOString().slice(0, 10);

export const daysBetween = (from: string, to: string) => Math.round((midnight(to) - midnight(from)) / DAY_MS);

export const midnight = (day: string) => Date.parse(`${day}T00:00:00Z`);
