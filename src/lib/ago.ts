/*
 * Words the age of a moment in minutes, hours or days.
 */
import { parseInstant } from "./instant";

const MINUTE_MS = 60_000;

/** How long ago something happened; empty for no date. */
export const ago = (when: number | string | null | undefined, now = Date.now()) => {
  const at = typeof when === "number" ? when : parseInstant(when);
  if (at === undefined) return "";
  // Rounded before the unit is chosen: 59.6 minutes become 60 and read "1 h ago".
  const minutes = Math.round((now - at) / MINUTE_MS);
  if (minutes < 1) return "just now";
  if (minutes < 60) return `${minutes} min ago`;
  if (minutes < 1440) return `${Math.round(minutes / 60)} h ago`;
  return `${Math.round(minutes / 1440)} d ago`;
};
