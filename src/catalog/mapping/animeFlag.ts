import type { JellyfinItem } from "../../jellyfin/items";
import { ANIMATION_GENRE, hasGenreNamed, isAnimeItem } from "../../source/anime/isAnimeItem";

/** Undefined when the item was read without the fields that could tell. */
export const animeFlag = (item: JellyfinItem): boolean | undefined => {
  const { Genres = [], ProviderIds, ProductionLocations } = item;
  if (isAnimeItem(Genres, ProviderIds, false, item)) return true;
  const canTell = ProviderIds && (ProductionLocations || !hasGenreNamed(Genres, ANIMATION_GENRE));
  return canTell ? false : undefined;
};
