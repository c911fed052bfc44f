/*
 * Answers one yes-or-no question with up to three item requests, sent one after another. The given
 * views are looked at first, with nothing to wait for. The last two requests judge each title with
 * isAnime and see no more than LIBRARY_LIST_CHUNK of them.
 */
import { animeLibraryIds, isAnime } from "../catalog/anime/animeSelection";
import { ANIME_FIELDS } from "../catalog/queries/itemFields";
import { BARE, LIBRARY_LIST_CHUNK } from "../catalog/queries/libraryQueries";
import type { JellyfinItem } from "../jellyfin/items";
import type { JellyfinClient } from "../jellyfin/JellyfinClient";
import type { ItemsQuery } from "../jellyfin/library/ItemsQuery";
import { itemsOf } from "../jellyfin/library/itemsOf";
import { ANIMATION_GENRE, ANIME_GENRE } from "../source/anime/isAnimeItem";

/** Whether a user's libraries hold any anime. The cheapest questions come first; most libraries need no other. */
export const hasAnime = async (client: JellyfinClient, userId: string, views: readonly JellyfinItem[]) => {
  // The caller's query is spread last, so its limit of 1 replaces the chunk size.
  const titles = async (query: Partial<ItemsQuery>) =>
    itemsOf(
      await client.getItems({
        userId,
        includeItemTypes: "Movie,Series",
        recursive: true,
        limit: LIBRARY_LIST_CHUNK,
        fields: ANIME_FIELDS,
        ...BARE,
        enableTotalRecordCount: false,
        ...query,
      }),
    );
  const anyAnime = (items: readonly JellyfinItem[]) => items.some((item) => isAnime(item));

  // The || chain stops at the first yes, so later requests aren't sent. A failed request rejects
  // the whole answer.
  return (
    animeLibraryIds(views).length > 0 ||
    (await titles({ genres: ANIME_GENRE, limit: 1 })).length > 0 ||
    anyAnime(await titles({ genres: ANIMATION_GENRE })) ||
    anyAnime(await titles({}))
  );
};
