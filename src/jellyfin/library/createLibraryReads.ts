/*
 * Gathers the reads of a server's library, each of which turns its arguments into a path and sends
 * it over the one connection. Lists mostly pass through readPage, which makes a page of either
 * form of reply and keeps each item once. The reads share a map of views: getViews fills it, and
 * getItems looks there for the one library that a question can be confined to. Without an earlier
 * getViews for that user, getItems still works but names no library by itself.
 */
import { clamp } from "../../lib/clamp";
import type { VirtualFolder } from "../administration/replies";
import type { ItemPage, JellyfinItem } from "../items";
import type { JellyfinUser } from "../replies";
import type { Connection } from "../request/createConnection";
import { serverPath, withQuery } from "../request/serverPath";
import { pageOfEachOnce } from "./eachOnce";
import { DETAIL_FIELDS, NEXT_UP_FIELDS, RESUME_FIELDS, SEARCH_FIELDS } from "./fields";
import type { ItemsQuery } from "./ItemsQuery";
import { buildItemsParams, buildItemsRequestPath } from "./itemsRequest";
import { onlyLibrary } from "./onlyLibrary";

export type GetItemOptions = { withSources?: boolean; headers?: Record<string, string>; timeoutMs?: number };

export type NextUpOptions = { limit?: number; seriesId?: string; startItemId?: string; enableRewatching?: boolean };

/**
 * A connection without a map gets a new one here, so what getViews learns is then known to these
 * reads alone.
 */
export const createLibraryReads = ({ request, options: { serverUrl, views = new Map() } }: Connection) => {
  // Dropping repeated items doesn't touch TotalRecordCount, so the total may be larger than the
  // number of items even where one page holds the whole list.
  const readPage = async (path: string, timeoutMs?: number) =>
    pageOfEachOnce(await request<ItemPage | JellyfinItem[]>(path, undefined, timeoutMs));

  return {
    getItem: async (itemId: string, userId: string, { withSources, headers, timeoutMs }: GetItemOptions = {}) =>
      request<JellyfinItem>(
        withQuery(serverPath`/Users/${userId}/Items/${itemId}`, {
          Fields: withSources ? `${DETAIL_FIELDS},MediaSources` : DETAIL_FIELDS,
        }),
        { headers },
        timeoutMs,
      ),
    /** The folders that an item lies in, up to its library. */
    getAncestors: (itemId: string, userId: string) =>
      request<JellyfinItem[]>(withQuery(serverPath`/Items/${itemId}/Ancestors`, { userId })),
    /** The files of a film that go on where its first one ends. */
    getAdditionalParts: (itemId: string) => readPage(serverPath`/Videos/${itemId}/AdditionalParts`),
    getCurrentUser: () => request<JellyfinUser>("/Users/Me"),
    getUsers: (timeoutMs?: number) => request<JellyfinUser[]>("/Users", undefined, timeoutMs),
    /** Also those that the user has put away in another app, whose home they were to leave. */
    getViews: async (userId: string, timeoutMs?: number) => {
      const page = await readPage(withQuery(serverPath`/Users/${userId}/Views`, { IncludeHidden: true }), timeoutMs);
      // The key has to be built just as in getItems, or the views are never found. A failed read
      // doesn't get this far and leaves the earlier views in place.
      views.set(serverUrl + userId, page.Items);
      return page;
    },
    getVirtualFolders: (timeoutMs?: number) =>
      request<VirtualFolder[]>("/Library/VirtualFolders", undefined, timeoutMs),
    getResumeItems: async (userId: string, limit = 20, timeoutMs?: number) =>
      readPage(
        withQuery(serverPath`/Users/${userId}/Items/Resume`, {
          Limit: limit,
          MediaTypes: "Video",
          EnableTotalRecordCount: false,
          Fields: RESUME_FIELDS,
        }),
        timeoutMs,
      ),
    getNextUp: async (
      userId: string,
      { limit = 12, seriesId, startItemId, enableRewatching }: NextUpOptions = {},
      timeoutMs?: number,
    ) => {
      // An empty id becomes undefined and is left out of the query. A series is named both as
      // SeriesId and as ParentId.
      const path = withQuery("/Shows/NextUp", {
        UserId: userId,
        Limit: clamp(limit, 1, 50),
        Fields: NEXT_UP_FIELDS,
        SeriesId: seriesId || undefined,
        ParentId: seriesId || undefined,
        StartItemId: startItemId || undefined,
        EnableRewatching: enableRewatching,
      });
      return (await readPage(path, timeoutMs)).Items;
    },
    /** Empty also when the server can't say. */
    getSimilarItems: async (userId: string, itemId: string, limit = 24, timeoutMs?: number) => {
      // Any failure, a timeout included, ends as an empty list, so callers can't tell it from an
      // item that resembles nothing.
      try {
        const path = withQuery(serverPath`/Items/${itemId}/Similar`, {
          UserId: userId,
          Limit: clamp(limit, 1, 60),
          Recursive: true,
          Fields: SEARCH_FIELDS,
        });
        // This happens after the server has applied the limit: if the item itself is among 24
        // replies, 23 remain.
        return (await readPage(path, timeoutMs)).Items.filter((item) => item.Id !== itemId);
      } catch {
        return [];
      }
    },
    getItems: async (asked: ItemsQuery, timeoutMs?: number) => {
      // An empty parentId counts as none. If no single library fits, the value stays undefined and
      // the question goes out without a parent.
      const query = {
        ...asked,
        parentId: asked.parentId || onlyLibrary(views.get(serverUrl + asked.userId) ?? [], asked),
      };
      return readPage(buildItemsRequestPath(query, buildItemsParams(query)), timeoutMs);
    },
    getFavoriteItems: async (userId: string, query?: Omit<ItemsQuery, "userId">, timeoutMs?: number) => {
      // The fixed values follow the spread so that they replace the caller's. This read doesn't
      // look for a library either, and an itemScope has no effect, since the path is the user's
      // own.
      const params = buildItemsParams({
        ...query,
        userId,
        filters: "IsFavorite",
        isFavorite: true,
        enableUserData: true,
      });
      return readPage(withQuery(serverPath`/Users/${userId}/Items`, params), timeoutMs);
    },
  };
};
