/*
 * Makes a title for a release outside the library, with an id whose prefix tells it from library
 * titles later.
 */
import { bareTitle } from "../../../source/bareTitle";
import type { Title } from "../../../source/contract/titles";

const PREFIX = "coming:";

/** Stands for a release that the library doesn't hold yet. */
export const comingSoonStandIn = (
  kind: "film" | "show",
  name: string,
  year?: number | null,
  poster?: string | null,
  tmdbId?: number | null,
  tvdbId?: number | null,
): Title => {
  const art = poster || "";
  // A show prefers its tvdbId, a film its tmdbId, and the name serves last: film 5 becomes
  // "coming:film:5".
  const key = kind === "film" ? (tmdbId ?? name) : (tvdbId ?? tmdbId ?? name);
  return bareTitle({
    id: `${PREFIX}${kind}:${key}`,
    kind: kind === "film" ? "movie" : "series",
    name,
    year: year ?? 0,
    ...(tmdbId != null && { tmdb: String(tmdbId) }),
    ...(tvdbId != null && { tvdb: String(tvdbId) }),
    upcoming: true,
    poster: art,
    backdrop: art,
    thumb: art,
  });
};

export const isComingSoonStandIn = (titleId: string) => titleId.startsWith(PREFIX);
