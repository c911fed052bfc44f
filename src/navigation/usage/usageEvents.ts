/** All that is ever counted. */
const USAGE_EVENTS = [
  "home.open",
  "movies.open",
  "shows.open",
  "anime.open",
  "livetv.open",
  "music.open",
  "books.open",
  "games.open",
  "calendar.open",
  "search.open",
  "downloads.open",
  "settings.open",
  "play.start",
  "download.season",
  "subtitles.change",
  "audio.change",
  "preview.hover",
  "cast.start",
  "jam.start",
  "quickconnect.use",
  "navstyle.change",
  "anime.hide",
] as const;

/**
 * Follows from the list, so a new entry there is at once allowed in `count` and accepted by the
 * check below.
 */
export type UsageEvent = (typeof USAGE_EVENTS)[number];

/**
 * Matches whole names only: "home.open" passes, "home" doesn't.
 */
export const isUsageEvent = (name: string): name is UsageEvent => (USAGE_EVENTS as readonly string[]).includes(name);
