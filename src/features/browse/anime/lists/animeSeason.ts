import { clamp } from "../../../../lib/clamp";

/** One of the four quarters in which anime is broadcast. */
export type AnimeSeason = {
  season: "Winter" | "Spring" | "Summer" | "Fall";
  year: number;
  /** "Fall 2025" */
  label: string;
  /** First and last day. */
  start: string;
  end: string;
};

const SEASONS = [
  ["Winter", "01-01", "03-31"],
  ["Spring", "04-01", "06-30"],
  ["Summer", "07-01", "09-30"],
  ["Fall", "10-01", "12-31"],
] as const;

export const animeSeason = (day: string): AnimeSeason => {
  const year = day.slice(0, 4);
  const quarter = Math.floor((Number(day.slice(5, 7)) - 1) / 3);
  const [season, first, last] = SEASONS[clamp(quarter, 0, 3)]!;
  return { season, year: Number(year), label: `${season} ${year}`, start: `${year}-${first}`, end: `${year}-${last}` };
};
