/*
 * Maps each list of the home page to a function that reads it, so a caller can start, skip or
 * repeat one list without the others. Building the record sends nothing. The client and user are
 * bound here, so a new session needs a new record.
 */
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import type { TitleKind } from "../../source/contract/titles";
import type { HomeLists } from "../home/HomeLists";
import { CARD_FIELDS } from "./itemFields";
import { itemTypeOf } from "./libraryItemQueries";

/** The lists behind the home page. Each is read when it is called for. */
export const homeListRequests = (
  client: JellyfinClient,
  userId: string,
): Record<keyof HomeLists, () => Promise<JellyfinItem[]>> => {
  // Returns a reader and not a promise: the request goes out only when that reader is called. An
  // answer without Items counts as an empty list.
  const highest = (kind: TitleKind, sortBy: string, limit: number) => async () => {
    const query = { includeItemTypes: itemTypeOf(kind), recursive: true, limit, sortBy, sortOrder: "Descending" };
    return (await client.getItems({ userId, ...query, fields: CARD_FIELDS })).Items ?? [];
  };
  const latest = "DateCreated,PremiereDate,SortName";
  // Titles with an equal rating are put in order by their name.
  const top = "CommunityRating,SortName";
  return {
    resume: async () => (await client.getResumeItems(userId, 40)).Items ?? [],
    nextUp: () => client.getNextUp(userId, { limit: 24 }),
    favorites: async () => {
      // Servers sort by name: what was added last may be anywhere among them.
      const query = { includeItemTypes: "Movie,Series", recursive: true, limit: 500, fields: CARD_FIELDS };
      return (await client.getFavoriteItems(userId, query)).Items ?? [];
    },
    latestMovies: highest("movie", latest, 80),
    latestShows: highest("series", latest, 80),
    topMovies: highest("movie", top, 24),
    topShows: highest("series", top, 24),
  };
};
