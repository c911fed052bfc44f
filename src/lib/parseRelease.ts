import { DAY_MS, localDay } from "./days";
import { parseInstant } from "./instant";

/**
 * When something comes out, or somebody was born, on the device's clock. Midnight in UTC stands for a day without a time,
 * which begins everywhere at its own midnight. Servers may keep such a day as their own midnight instead.
 */
export const parseRelease = (text: string | null | undefined): number | undefined => {
  const instant = parseInstant(text);
  if (instant === undefined || instant % DAY_MS !== 0) return instant;
  const day = new Date(instant);
  return new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate()).getTime();
};

/** "YYYY-MM-DD" */
export const releaseDay = (text: string | null | undefined) => {
  const release = parseRelease(text);
  return release === undefined ? undefined : localDay(release);
};
