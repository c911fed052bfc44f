import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { addDays } from "../../lib/days";
import { ANIME_EPISODE_FIELDS, ANIME_FIELDS, CARD_FIELDS } from "./itemFields";
import { BARE, byIdsQuery } from "./libraryItemQueries";

/** Ids a request while the anime among them are looked up. */
export const ANIME_AMONG_CHUNK = 100;
export const ANIME_EPISODES = { limit: 500, pages: 4 } as const;

export const animeCardsQuery = (userId: string, ids: readonly string[]): ItemsQuery =>
  byIdsQuery(userId, ids, CARD_FIELDS);

export const animeLookupQuery = (userId: string, ids: readonly string[]): ItemsQuery => ({
  ...byIdsQuery(userId, ids, ANIME_FIELDS),
  ...BARE,
});

/**
 * All episodes that premiere between two days, both included, and some around them: where a day begins depends on the
 * server's place and the device's. Pages count from 0. The newest come first: what a big server has beyond the last page
 * is then the oldest.
 */
export const animeEpisodesQuery = (userId: string, from: string, to: string, page: number): ItemsQuery => ({
  userId,
  includeItemTypes: "Episode",
  recursive: true,
  limit: ANIME_EPISODES.limit,
  startIndex: page * ANIME_EPISODES.limit,
  minPremiereDate: `${addDays(from, -1)}T00:00:00Z`,
  maxPremiereDate: `${addDays(to, 1)}T23:59:59Z`,
  sortBy: "PremiereDate,SortName",
  sortOrder: "Descending",
  enableTotalRecordCount: false,
  fields: ANIME_EPISODE_FIELDS,
});
