import type { JellyfinItem } from "../../jellyfin/items";
import { isAnimeItem } from "../../source/anime/isAnimeItem";

/** A library of this name holds nothing but anime. */
const ANIME_LIBRARY_NAME = "anime";

export type AnimeMode = "only" | "exclude";

export const animeLibraryIds = (views: readonly Pick<JellyfinItem, "Id" | "Name">[]) =>
  views.filter(({ Name = "" }) => Name.trim().toLowerCase() === ANIME_LIBRARY_NAME).map(({ Id }) => Id);

export const isAnime = (item: JellyfinItem, libraryIds?: ReadonlySet<string>) =>
  isAnimeItem(item.Genres, item.ProviderIds, libraryIds?.has(item.Id), item);

export const selectIds = (items: readonly JellyfinItem[], mode: AnimeMode, libraryIds?: ReadonlySet<string>) =>
  items.filter((item) => isAnime(item, libraryIds) === (mode === "only")).map(({ Id }) => Id);

/** The server answers a question for ids in an order of its own. */
export const inIdOrder = (ids: readonly string[], items: readonly JellyfinItem[]) => {
  const byId = new Map(items.map((item) => [item.Id, item]));
  return ids.flatMap((id) => byId.get(id) ?? []);
};
