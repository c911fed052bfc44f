import type { JellyfinItem } from "../../jellyfin/items";
import { unique } from "../../lib/lists";
import { isAnimeItem } from "../../source/anime/isAnimeItem";
import type { AnimeLists } from "../anime/createAnimeLists";
import { titleIdOf } from "./rowItems";

export type AnimeFinder = {
  /** Finds out about titles whose own fields may not tell. */
  learn(items: readonly JellyfinItem[]): Promise<void>;
  isAnime(item: JellyfinItem): boolean;
};

export const createAnimeFinder = (
  { animeLibrary, animeAmongIds }: Pick<AnimeLists, "animeLibrary" | "animeAmongIds">,
  userId: string,
): AnimeFinder => {
  const anime = new Set<string>();
  const settled = new Set<string>();

  return {
    async learn(items) {
      const ids = unique(items.map(titleIdOf)).filter((id) => !settled.has(id));
      if (ids.length === 0) return;
      try {
        for (const id of await animeAmongIds(userId, ids)) anime.add(id);
        for (const id of ids) settled.add(id);
      } catch {
        for (const id of (await animeLibrary(userId)).ids) anime.add(id);
      }
    },

    isAnime: (item) => anime.has(titleIdOf(item)) || isAnimeItem(item.Genres),
  };
};
