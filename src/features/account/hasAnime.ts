/*
 * Answers whether a user has anime by going from cheap evidence to costly: the libraries
 * themselves, one title of the anime genre, the remembered answer, and last the titles themselves.
 * Each step runs only if those before it settled nothing.
 */
import { animeLibraryIds, isAnime } from "../../catalog/anime/animeSelection";
import { ANIME_FIELDS } from "../../catalog/itemQueries/itemFields";
import { BARE, LIBRARY_LIST_CHUNK } from "../../catalog/itemQueries/libraryItemQueries";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { ANIMATION_GENRE, ANIME_GENRE } from "../../source/anime/isAnimeItem";

/** Keeps the answer to the questions that read thousands of titles. */
export type AnimeMemory = { get(): boolean | undefined; set(found: boolean): void };

/** Whether a user's libraries hold any anime. The cheapest questions come first; most libraries need no other. */
export const hasAnime = async (
  client: JellyfinClient,
  userId: string,
  views: readonly JellyfinItem[],
  memory: AnimeMemory,
): Promise<boolean> => {
  // `query` is spread last, so a question can replace the defaults, as the `limit: 1` below does.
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

  // A yes from here isn't stored, so a remembered "no" can't hide anime that was added since.
  if (animeLibraryIds(views).length > 0 || (await titles({ genres: ANIME_GENRE, limit: 1 })).length > 0) return true;
  const known = memory.get();
  // A remembered false is an answer too; only undefined leads on to the long questions.
  if (known !== undefined) return known;
  // The unfiltered question is asked only if no animation title counts as anime. If a request
  // fails, the error leaves before `set`, and nothing is remembered.
  const found = anyAnime(await titles({ genres: ANIMATION_GENRE })) || anyAnime(await titles({}));
  memory.set(found);
  return found;
};
