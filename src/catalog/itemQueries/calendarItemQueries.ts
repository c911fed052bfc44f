/*
 * Builds the requests behind the release calendar when its lists are read one by one. Dated lists
 * are paged by calendarQuery, the series behind the episodes found are then asked for by id, and
 * calendarMineRequests tells which releases are the user's own.
 */
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { ANIME_FIELDS, CALENDAR_FIELDS } from "./itemFields";

/** Series ids a request. */
export const CALENDAR_SERIES_CHUNK = 150;

/**
 * Items a request and the most requests a list: up to 3 × 500 = 1500 episodes, but one request
 * each for films and series.
 */
export const CALENDAR_LISTS = {
  episodes: { type: "Episode", limit: 500, pages: 3 },
  movies: { type: "Movie", limit: 100, pages: 1 },
  shows: { type: "Series", limit: 60, pages: 1 },
} as const;

export type CalendarList = keyof typeof CALENDAR_LISTS;

/** What premieres from a day on, newest first. Pages count from 0. */
export const calendarQuery = (userId: string, list: CalendarList, from: string, page: number): ItemsQuery => {
  const { type, limit } = CALENDAR_LISTS[list];
  return {
    userId,
    includeItemTypes: type,
    recursive: true,
    startIndex: page * limit,
    limit,
    minPremiereDate: `${from}T00:00:00Z`,
    sortBy: "PremiereDate,SortName",
    sortOrder: "Descending",
    fields: CALENDAR_FIELDS,
  };
};

/**
 * The limit is fixed at 150, so ids have to be split into chunks of that size before they come
 * here.
 */
export const calendarSeriesQuery = (userId: string, ids: readonly string[]): ItemsQuery => ({
  userId,
  ids: ids.join(","),
  recursive: true,
  limit: CALENDAR_SERIES_CHUNK,
  fields: ANIME_FIELDS,
});

/** What makes a release the user's own. Each list is read when it is called for. */
export const calendarMineRequests = (client: JellyfinClient, userId: string) => ({
  favorites: async () => {
    const query = { includeItemTypes: "Movie,Series", recursive: true, limit: 200, fields: "UserData" };
    return (await client.getFavoriteItems(userId, query)).Items ?? [];
  },
  nextUp: () => client.getNextUp(userId, { limit: 50 }),
  resume: async () => (await client.getResumeItems(userId, 40)).Items ?? [],
});
