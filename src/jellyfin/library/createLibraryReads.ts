import { clamp } from "../../lib/clamp";
import type { ItemPage, JellyfinItem } from "../items";
import type { LibraryReads, SendRequest } from "../JellyfinClient";
import { serverPath, withQuery } from "../request/serverPath";
import { DETAIL_FIELDS, NEXT_UP_FIELDS, RESUME_FIELDS, SEARCH_FIELDS } from "./fields";
import { itemsOf } from "./itemsOf";
import { buildItemsParams, buildItemsRequestPath } from "./itemsRequest";

export const createLibraryReads = (request: SendRequest): LibraryReads => ({
  getItem: async (itemId, userId, { withSources, headers, timeoutMs } = {}) =>
    request(
      withQuery(serverPath`/Users/${userId}/Items/${itemId}`, {
        Fields: withSources ? `${DETAIL_FIELDS},MediaSources` : DETAIL_FIELDS,
      }),
      { headers },
      timeoutMs,
    ),
  getCurrentUser: () => request("/Users/Me"),
  getUsers: (timeoutMs) => request("/Users", undefined, timeoutMs),
  getViews: async (userId, timeoutMs) => request(serverPath`/Users/${userId}/Views`, undefined, timeoutMs),
  getVirtualFolders: (timeoutMs) => request("/Library/VirtualFolders", undefined, timeoutMs),
  getResumeItems: async (userId, limit = 20, timeoutMs) =>
    request(
      withQuery(serverPath`/Users/${userId}/Items/Resume`, {
        Limit: limit,
        MediaTypes: "Video",
        EnableTotalRecordCount: false,
        Fields: RESUME_FIELDS,
      }),
      undefined,
      timeoutMs,
    ),
  getNextUp: async (userId, { limit = 12, seriesId, startItemId } = {}, timeoutMs) => {
    const path = withQuery("/Shows/NextUp", {
      UserId: userId,
      Limit: clamp(limit, 1, 50),
      Fields: NEXT_UP_FIELDS,
      SeriesId: seriesId || undefined,
      ParentId: seriesId || undefined,
      StartItemId: startItemId || undefined,
    });
    return itemsOf(await request<ItemPage | JellyfinItem[]>(path, undefined, timeoutMs));
  },
  getSimilarItems: async (userId, itemId, limit = 24, timeoutMs) => {
    try {
      const path = withQuery(serverPath`/Items/${itemId}/Similar`, {
        UserId: userId,
        Limit: clamp(limit, 1, 60),
        Recursive: true,
        Fields: SEARCH_FIELDS,
      });
      const reply = await request<ItemPage | JellyfinItem[]>(path, undefined, timeoutMs);
      return itemsOf(reply).filter((item) => item.Id !== itemId);
    } catch {
      return [];
    }
  },
  getItems: async (query, timeoutMs) =>
    request(buildItemsRequestPath(query, buildItemsParams(query)), undefined, timeoutMs),
  getFavoriteItems: async (userId, query, timeoutMs) => {
    const params = buildItemsParams({
      ...query,
      userId,
      filters: "IsFavorite",
      isFavorite: true,
      enableUserData: true,
    });
    return request(withQuery(serverPath`/Users/${userId}/Items`, params), undefined, timeoutMs);
  },
});
