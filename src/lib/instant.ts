/**
 * Reads a date and time as milliseconds since the epoch. The server writes up to seven digits after the second, of
 * which not every engine takes more than three.
 */
export const parseInstant = (text: string | null | undefined): number | undefined => {
  if (!text) return undefined;
  if (text !== latest.text) latest = { text, instant: read(text) };
  return latest.instant;
};

/** A title's date is asked for several times in a row, and a library has thousands. */
let latest: { text: string; instant: number | undefined } = { text: "", instant: undefined };

const read = (text: string) => {
  if (text.startsWith(NO_DATE)) return undefined;
  const instant = Date.parse(text.length > LONGEST ? withMilliseconds(text) : text);
  return Number.isNaN(instant) ? undefined : instant;
};

/** What the server writes where it has no date. */
const NO_DATE = "0001-01-01";

const LONGEST = "2025-01-01T00:00:00.000Z".length;

// Every title of a library is asked for its date: the server's own form is cut without a search.
const withMilliseconds = (text: string) =>
  text.endsWith("Z") ? `${text.slice(0, LONGEST - 1)}Z` : text.replace(/(\.\d{3})\d+/, "$1");
