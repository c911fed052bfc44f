import type { JellyfinItem } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { ANIME_FIELDS, CALENDAR_FIELDS } from "./itemFields";

/** Series ids a request. */
export const CALENDAR_SERIES_CHUNK = 150;

export const CALENDAR_LISTS = {
  episodes: { type: "Episode", limit: 500, pages: 3 },
  movies: { type: "Movie", limit: 100, pages: 1 },
  shows: { type: "Series", limit: 60, pages: 1 },
} as const;

export type CalendarList = keyof typeof CALENDAR_LISTS;

/** Newest first. Pages count from 0. */
export const calendarQuery = (userId: string, list: CalendarList, page: number): ItemsQuery => {
  const { type, limit } = CALENDAR_LISTS[list];
  return {
    userId,
    includeItemTypes: type,
    recursive: true,
    startIndex: page * limit,
    limit,
    sortBy: "PremiereDate,SortName",
    sortOrder: "Descending",
    fields: CALENDAR_FIELDS,
  };
};

export const calendarSeriesQuery = (userId: string, ids: readonly string[]): ItemsQuery => ({
  userId,
  ids: ids.join(","),
  recursive: true,
  limit: CALENDAR_SERIES_CHUNK,
  fields: ANIME_FIELDS,
});

/**
 * Whether no later page can hold a release from `firstDay` on. Items that have a year and no date stand among the others,
 * as if they had come out on its first day.
 */
export const calendarPageEnds = (items: readonly JellyfinItem[], pageSize: number, firstDay: string) => {
  const last = items.flatMap(({ PremiereDate }) => PremiereDate || []).at(-1);
  return items.length < pageSize || (last !== undefined && last.slice(0, 10) < firstDay);
};

/** What makes a release the user's own. Each list is read when it is called for. */
export const calendarMineRequests = (client: JellyfinClient, userId: string) => ({
  favorites: async () => {
    const query = { includeItemTypes: "Movie,Series", recursive: true, limit: 200, fields: "UserData" };
    return (await client.getFavoriteItems(userId, query)).Items ?? [];
  },
  nextUp: () => client.getNextUp(userId, { limit: 50 }),
  resume: async () => (await client.getResumeItems(userId, 40)).Items ?? [],
});
