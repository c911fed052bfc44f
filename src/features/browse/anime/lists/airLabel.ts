import { midnight } from "../../../../lib/days";
import { parseInstant } from "../../../../lib/instant";
import { twoDigits } from "../../../../lib/twoDigits";

const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];

/** When an episode airs, on the device's clock: "Mon 18:30". Midnight stands for an unknown time of day. */
export const airLabel = (at: string) => {
  const instant = parseInstant(at);
  if (instant === undefined || !at.includes("T") || /T00:00:00(\.0*)?Z?$/.test(at)) {
    return WEEKDAYS[new Date(midnight(at.slice(0, 10))).getUTCDay()] ?? "";
  }
  const time = new Date(instant);
  return `${WEEKDAYS[time.getDay()]} ${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
};
