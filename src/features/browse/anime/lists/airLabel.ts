import { parseAirTime } from "../../../../lib/parseRelease";
import { twoDigits } from "../../../../lib/twoDigits";

const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];

/** When an episode airs, on the device's clock: "Mon 18:30". Midnight stands for an unknown time of day. */
export const airLabel = (at: string) => {
  const release = parseAirTime(at);
  if (release === undefined) return "";
  const date = new Date(release);
  const [hours, minutes] = [date.getHours(), date.getMinutes()].map(twoDigits);
  const time = `${hours}:${minutes}`;
  return WEEKDAYS[date.getDay()] + (time === "00:00" ? "" : ` ${time}`);
};
