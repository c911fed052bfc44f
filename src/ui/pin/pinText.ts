import type { PinCheck } from "../../source/contract/profiles";

/** What a wrong PIN is answered with; nothing once it has started a wait, which has its own words. */
export const wrongPinNote = (check: PinCheck) => {
  if (check.ok || check.waitUntil !== null) return undefined;
  return `Wrong PIN. ${check.triesLeft} ${check.triesLeft === 1 ? "try" : "tries"} left before a wait.`;
};

/** A time in its largest unit, rounded up. */
export const waitText = (ms: number) => {
  const seconds = Math.ceil(ms / 1000);
  if (seconds < 60) return `${seconds} s`;
  return seconds < 3600 ? `${Math.ceil(seconds / 60)} min` : `${Math.ceil(seconds / 3600)} h`;
};
