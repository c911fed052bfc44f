import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import type { LibraryPageOptions, LibrarySort } from "../../source/contract/library";
import type { TitleKind } from "../../source/contract/titles";
import { ANIME_FIELDS, CARD_FIELDS } from "./itemFields";

/** Items a request while a whole library is listed. */
export const LIBRARY_LIST_CHUNK = 2000;
/** At most so many items of one library are listed. */
export const LIBRARY_LIST_CAP = 20_000;
/** Ids a request: longer addresses are refused by some servers. */
export const LIBRARY_ID_CHUNK = 100;

/** One order for each key, or the last one's holds for the names as well. */
const SORTS: Record<LibrarySort, Pick<ItemsQuery, "sortBy" | "sortOrder">> = {
  az: { sortBy: "SortName", sortOrder: "Ascending" },
  year: { sortBy: "PremiereDate,ProductionYear,SortName", sortOrder: "Descending,Descending,Ascending" },
  rating: { sortBy: "CommunityRating,SortName", sortOrder: "Descending,Ascending" },
  added: { sortBy: "DateCreated,SortName", sortOrder: "Descending,Ascending" },
};

export const itemTypeOf = (kind: TitleKind) => (kind === "movie" ? "Movie" : "Series");

export const libraryQuery = (
  userId: string,
  kind: TitleKind,
  { sort, genres = [], start, limit }: Omit<LibraryPageOptions, "anime">,
): ItemsQuery => ({
  userId,
  includeItemTypes: itemTypeOf(kind),
  recursive: true,
  startIndex: start,
  limit,
  ...SORTS[sort],
  ...(genres.length > 0 && { genres: genres.join("|") }),
  fields: CARD_FIELDS,
});

/** One slice of a whole library, with no more than its anime can be told by. */
export const libraryListQuery = (
  userId: string,
  kind: TitleKind,
  { sort, genres }: Pick<LibraryPageOptions, "sort" | "genres">,
  start: number,
  limit = LIBRARY_LIST_CHUNK,
): ItemsQuery => ({
  ...libraryQuery(userId, kind, { sort, genres, start, limit }),
  ...BARE,
  fields: ANIME_FIELDS,
});

export const libraryByIdsQuery = (
  userId: string,
  kind: TitleKind,
  sort: LibrarySort,
  ids: readonly string[],
): ItemsQuery => ({
  ...libraryQuery(userId, kind, { sort, start: 0, limit: ids.length }),
  ids: ids.join(","),
});

/** Items by their ids. */
export const byIdsQuery = (userId: string, ids: readonly string[], fields: string): ItemsQuery => ({
  userId,
  ids: ids.join(","),
  recursive: true,
  limit: ids.length,
  fields,
});

/** For questions that need neither pictures nor the user's marks. */
export const BARE = { enableUserData: false, enableImages: false } as const;
