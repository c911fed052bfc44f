import { type QueryValues, serverPath, withQuery } from "../request/serverPath";
import type { ItemsQuery } from "./ItemsQuery";

/** In the order in which they are sent. The server's names are the same with a capital letter. */
const OPTIONAL_FIELDS = [
  "parentId",
  "personIds",
  "ids",
  "artistIds",
  "albumArtistIds",
  "genres",
  "mediaTypes",
  "includeItemTypes",
  "groupItems",
  "tags",
  "excludeTags",
  "filters",
  "isFavorite",
  "enableUserData",
  "enableImages",
  "enableTotalRecordCount",
  "isDeadPerson",
  "isVirtualItem",
  "indexNumber",
  "parentIndexNumber",
  "minPremiereDate",
  "maxPremiereDate",
  "startIndex",
  "searchTerm",
  "sortBy",
  "sortOrder",
] as const satisfies (keyof ItemsQuery)[];

export const buildItemsParams = (query: ItemsQuery): QueryValues => {
  const params: QueryValues = {
    Recursive: query.recursive ?? true,
    Limit: query.limit ?? 50,
    Fields: query.fields ?? "Overview",
    // Films that belong to a collection are wanted themselves: a collection can't be played.
    CollapseBoxSetItems: false,
  };
  for (const field of OPTIONAL_FIELDS) {
    const value = query[field];
    if (value !== undefined && value !== "") params[field[0]?.toUpperCase() + field.slice(1)] = value;
  }
  return params;
};

export const buildItemsRequestPath = (query: ItemsQuery, params: QueryValues): string =>
  query.itemScope === "global"
    ? withQuery("/Items", { ...params, UserId: query.userId })
    : withQuery(serverPath`/Users/${query.userId}/Items`, params);
