import { DAY_MS, localDay } from "./days";
import { parseInstant } from "./instant";

const HOUR_MS = 3_600_000;
/** All midnights of the world are whole quarters of an hour. */
const QUARTER_MS = HOUR_MS / 4;
/** From midnight on, it takes a zone so long to share its day with UTC, for all but a few islands. */
const TO_THE_SAME_DAY_MS = 13 * HOUR_MS;

/** The day that a moment has in UTC, from its beginning where the device stands. */
const dayInUtc = (instant: number) => {
  const day = new Date(instant);
  return new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate()).getTime();
};

/**
 * When something comes out, or somebody was born, on the device's clock. That is a day, which begins everywhere at its own
 * midnight. Servers keep it as midnight in UTC, or as their own, wherever they stand.
 */
export const parseRelease = (text: string | null | undefined): number | undefined => {
  const instant = parseInstant(text);
  return instant === undefined || instant % QUARTER_MS !== 0 ? instant : dayInUtc(instant + TO_THE_SAME_DAY_MS);
};

/** When an episode airs, where lists tell the time as well. Midnight in UTC stands for a day without one. */
export const parseAirTime = (text: string | null | undefined): number | undefined => {
  const instant = parseInstant(text);
  return instant === undefined || instant % DAY_MS !== 0 ? instant : dayInUtc(instant);
};

const dayOf = (instant: number | undefined) => (instant === undefined ? undefined : localDay(instant));

/** "YYYY-MM-DD" */
export const releaseDay = (text: string | null | undefined) => dayOf(parseRelease(text));
export const airDay = (text: string | null | undefined) => dayOf(parseAirTime(text));
