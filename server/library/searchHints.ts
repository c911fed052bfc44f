/*
 * Answers a search with short hints in place of whole items. Items are narrowed by kind and name,
 * ranked with the same `rankFor` that lists use, and cut to a page before they are turned into
 * hints, so the total still counts all that was found.
 */
import type { SearchHint, SearchHintResult } from "@jellyfin/sdk/lib/generated-client/models";
import type { Fields } from "../request/fields";
import type { Library, LibraryItem } from "./Library";
import { rankFor, toPage } from "./queryItems";

const toHint = (item: LibraryItem): SearchHint => ({
  ItemId: item.Id,
  Id: item.Id,
  Name: item.Name,
  Type: item.Type,
  MediaType: item.MediaType,
  IsFolder: item.IsFolder ?? false,
  ProductionYear: item.ProductionYear,
  RunTimeTicks: item.RunTimeTicks,
  IndexNumber: item.IndexNumber,
  ParentIndexNumber: item.ParentIndexNumber,
  Series: item.SeriesName,
  PrimaryImageTag: item.ImageTags?.Primary,
  ThumbImageTag: item.ImageTags?.Thumb,
  ...(item.ImageTags?.Thumb && { ThumbImageItemId: item.Id }),
  BackdropImageTag: item.BackdropImageTags?.[0] ?? item.ParentBackdropImageTags?.[0],
  BackdropImageItemId: item.BackdropImageTags?.length ? item.Id : item.ParentBackdropItemId,
});

/**
 * NFD splits an accented letter into the letter and its mark, and the marks are then removed:
 * "Amélie" becomes "amelie".
 */
const withoutAccents = (name: string) => name.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();

const SEARCHED = ["Movie", "Series", "Episode", "Person", "Audio", "MusicAlbum", "MusicArtist", "Playlist"];

export const searchHints = (library: Library, fields: Fields): SearchHintResult => {
  const term = fields.text("searchTerm") ?? "";
  const named = (item: LibraryItem) => withoutAccents(item.Name).includes(withoutAccents(term));
  // The default kinds apply only when the request does not have the field. Unlike in `queryItems`,
  // kinds must match in case.
  const kinds = new Set(fields.has("includeItemTypes") ? fields.list("includeItemTypes") : SEARCHED);
  const found = [...library.items.values()].filter((item) => kinds.has(item.Type) && named(item));
  const rank = rankFor(term);
  found.sort((one, other) => rank(one) - rank(other));
  const { items, total } = toPage(found, fields);
  return { SearchHints: items.map(toHint), TotalRecordCount: total };
};
