/*
 * Words what a schedule says of a title and its releases. Parts that don't apply come out empty or
 * false, and are dropped before the rest is joined.
 */
import { dayHeading } from "../../../lib/countdown";
import type { CalendarEntry } from "../../../source/contract/calendar";
import type { Title } from "../../../source/contract/titles";

type Release = Pick<CalendarEntry, "kind" | "seasonNumber" | "episodeNumber" | "episodeName">;

/** "S2 · E5" */
export const releaseKind = ({ kind, seasonNumber = 0, episodeNumber }: Release) => {
  // An episode without a number in season 2 reads "S2 · E?", and a missing season counts as 0. A
  // number of 0 is kept, as ?? replaces only null and undefined.
  if (kind === "episode") return `S${seasonNumber} · E${episodeNumber ?? "?"}`;
  return kind === "series" ? "PREMIERE" : "RELEASE";
};

/** Names that only say that there is none yet are left out. */
export const releaseName = ({ kind, episodeName = "" }: Release) =>
  kind === "episode" && !/^(tba|episode \d+)$/i.test(episodeName) ? episodeName.trim() : "";

/** "SERIES · 2 UPCOMING · NEXT TOMORROW · SAT MAR 14" */
export const scheduleFacts = (
  { kind }: Pick<Title, "kind">,
  upcoming: readonly CalendarEntry[],
  isAnime: boolean,
  today: string,
) =>
  [
    kind === "movie" ? "MOVIE" : "SERIES",
    isAnime && "ANIME",
    upcoming.length > 0 ? `${upcoming.length} UPCOMING` : "NOTHING ANNOUNCED",
    upcoming[0] && `NEXT ${dayHeading(upcoming[0].date, today)}`,
  ]
    .filter(Boolean)
    .join(" · ");
