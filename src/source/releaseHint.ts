import { MONTHS } from "../lib/dateNames";
import { parseInstant } from "../lib/instant";

/** What is known of when a title comes out. */
export type ReleaseHint = { releaseDate?: string; year?: number };

export const isUpcoming = ({ releaseDate, year = 0 }: ReleaseHint, now = Date.now()) => {
  const release = parseInstant(releaseDate);
  return release === undefined ? year > new Date(now).getUTCFullYear() : release > now;
};

/** What the badge of an upcoming title says: "COMING MAR 14". */
export const comingLabel = ({ releaseDate, year }: ReleaseHint, now = Date.now()) => {
  const release = parseInstant(releaseDate);
  if (release === undefined) return year ? `COMING ${year}` : "COMING SOON";
  const date = new Date(release);
  const day = `COMING ${MONTHS[date.getUTCMonth()]} ${date.getUTCDate()}`;
  const releaseYear = date.getUTCFullYear();
  return releaseYear === new Date(now).getUTCFullYear() ? day : `${day}, ${releaseYear}`;
};
