import { clamp } from "../../lib/clamp";
import type { ItemPage, JellyfinItem } from "../items";
import type { LibraryReads, SendRequest } from "../JellyfinClient";
import { serverPath, withQuery } from "../request/serverPath";
import { pageOfEachOnce } from "./eachOnce";
import { DETAIL_FIELDS, NEXT_UP_FIELDS, RESUME_FIELDS, SEARCH_FIELDS } from "./fields";
import { buildItemsParams, buildItemsRequestPath } from "./itemsRequest";

export const createLibraryReads = (request: SendRequest): LibraryReads => {
  const readPage = async (path: string, timeoutMs?: number) =>
    pageOfEachOnce(await request<ItemPage | JellyfinItem[]>(path, undefined, timeoutMs));

  return {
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
    getViews: async (userId, timeoutMs) => readPage(serverPath`/Users/${userId}/Views`, timeoutMs),
    getVirtualFolders: (timeoutMs) => request("/Library/VirtualFolders", undefined, timeoutMs),
    getResumeItems: async (userId, limit = 20, timeoutMs) =>
      readPage(
        withQuery(serverPath`/Users/${userId}/Items/Resume`, {
          Limit: limit,
          MediaTypes: "Video",
          EnableTotalRecordCount: false,
          Fields: RESUME_FIELDS,
        }),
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
      return (await readPage(path, timeoutMs)).Items;
    },
    getSimilarItems: async (userId, itemId, limit = 24, timeoutMs) => {
      try {
        const path = withQuery(serverPath`/Items/${itemId}/Similar`, {
          UserId: userId,
          Limit: clamp(limit, 1, 60),
          Recursive: true,
          Fields: SEARCH_FIELDS,
        });
        return (await readPage(path, timeoutMs)).Items.filter((item) => item.Id !== itemId);
      } catch {
        return [];
      }
    },
    getItems: async (query, timeoutMs) => readPage(buildItemsRequestPath(query, buildItemsParams(query)), timeoutMs),
    getFavoriteItems: async (userId, query, timeoutMs) => {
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
