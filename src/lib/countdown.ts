/*
 * Words a day by its distance from today, both given as "YYYY-MM-DD" texts, as a countdown or as a
 * dated heading.
 */
import { MONTHS, WEEKDAYS } from "./dateNames";
import { daysBetween } from "./days";

/** How long until a release: "IN 5 DAYS". */
export const countdown = (releaseDay: string, today: string) => {
  const days = daysBetween(today, releaseDay);
  if (days < 0) return "OUT NOW";
  if (days === 0) return "TODAY";
  if (days === 1) return "TOMORROW";
  if (days < 14) return `IN ${days} DAYS`;
  if (days < 60) return `IN ${Math.round(days / 7)} WEEKS`;
  return `IN ${Math.round(days / 30)} MONTHS`;
};

/**
 * Days further off aren't listed, and their heading is the date alone.
 */
const NEAR_DAYS: Record<number, string> = { [-1]: "YESTERDAY · ", 0: "TODAY · ", 1: "TOMORROW · " };

/** "SUN OCT 5"; the year shows when it isn't this one. */
export const dayText = (day: string, today: string) => {
  // Set and read in UTC; local getters could give the day before, west of Greenwich.
  const date = new Date(`${day}T00:00:00Z`);
  const text = `${WEEKDAYS[date.getUTCDay()]} ${MONTHS[date.getUTCMonth()]} ${date.getUTCDate()}`;
  return day.slice(0, 4) === today.slice(0, 4) ? text : `${text}, ${date.getUTCFullYear()}`;
};

/** "TODAY · SUN OCT 5" */
export const dayHeading = (day: string, today: string) =>
  (NEAR_DAYS[daysBetween(today, day)] ?? "") + dayText(day, today);
