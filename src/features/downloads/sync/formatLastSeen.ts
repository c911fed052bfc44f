/*
 * Turns the time since a device was last seen into a short label.
 */
import { counted } from "../../../lib/counted";

/** "SEEN 2 H AGO" */
export const formatLastSeen = (lastSeen: number, now: number) => {
  const minutes = Math.round((now - lastSeen) / 60_000);
  // A `lastSeen` ahead of `now` gives negative minutes and lands here too.
  if (minutes < 2) return "ACTIVE NOW";
  if (minutes < 60) return `SEEN ${minutes} MIN AGO`;
  // Rounded, not cut: 89 minutes are 1 H, 90 are 2 H.
  const hours = Math.round(minutes / 60);
  if (hours < 24) return `SEEN ${hours} H AGO`;
  const days = Math.round(hours / 24);
  return `SEEN ${counted(days, "day").toUpperCase()} AGO`;
};
