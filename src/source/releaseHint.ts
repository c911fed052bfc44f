import { MONTHS } from "../lib/dateNames";
import { DAY_MS } from "../lib/days";
import { parseInstant } from "../lib/instant";
import { parseRelease } from "../lib/parseRelease";

/** What is known of when a title comes out. */
type ReleaseHint = { releaseDate?: string; year?: number };

export const isUpcoming = ({ releaseDate, year = 0 }: ReleaseHint, now = Date.now()) => {
  // Nearly every title has long been out, whichever day it is where the device stands.
  if ((parseInstant(releaseDate) ?? now) < now - DAY_MS) return false;
  const release = parseRelease(releaseDate);
  return release === undefined ? year > new Date(now).getFullYear() : release > now;
};

/** What the badge of an upcoming title says: "COMING MAR 14". */
export const comingLabel = ({ releaseDate, year }: ReleaseHint, now = Date.now()) => {
  const release = parseRelease(releaseDate);
  if (release === undefined) return year ? `COMING ${year}` : "COMING SOON";
  const date = new Date(release);
  const day = `COMING ${MONTHS[date.getMonth()]} ${date.getDate()}`;
  const releaseYear = date.getFullYear();
  return releaseYear === new Date(now).getFullYear() ? day : `${day}, ${releaseYear}`;
};
