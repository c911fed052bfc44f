/*
 * Reads episodes by the day they air, and picks the anime out of given titles. The two reads are
 * meant to go together: getAnimeEpisodes returns episodes of all series, and getAnimeAmong tells
 * which of those series are anime. Only the second one stores titles in the context; episodes are
 * just returned.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { inChunks } from "../../lib/lists";
import { airDay } from "../../lib/parseRelease";
import { withKnown } from "../../lib/withKnown";
import type { AnimeEpisode, LibraryOperations } from "../../source/contract/library";
import type { SourceContext } from "../../source/SourceContext";
import type { AnimeLists } from "../anime/createAnimeLists";
import {
  ANIME_AMONG_CHUNK,
  ANIME_EPISODES,
  animeCardsQuery,
  animeEpisodesQuery,
} from "../itemQueries/animeItemQueries";
import { mapTitle } from "../mapping/mapTitle";
import { IMAGE, type Pictures } from "../mapping/pictures";

type AnimeReadsParts = { pictures: () => Pictures; animeLists: Pick<AnimeLists, "animeAmongIds"> };

export const createAnimeReads = (
  context: SourceContext,
  { pictures, animeLists }: AnimeReadsParts,
): Pick<LibraryOperations, "getAnimeEpisodes" | "getAnimeAmong"> => ({
  /** Of all series: whose are anime is asked for by `getAnimeAmong`. */
  async getAnimeEpisodes(from, to) {
    const { userId } = context.session();
    const art = pictures();
    const client = context.client();
    const items: JellyfinItem[] = [];
    for (let page = 0; page < ANIME_EPISODES.pages; page++) {
      // Pages are read one after another, since a page with fewer than 500 items ends the loop. At
      // most 4 × 500 = 2000 episodes are read.
      const found = itemsOf(await client.getItems(animeEpisodesQuery(userId, from, to, page)));
      items.push(...found);
      if (found.length < ANIME_EPISODES.limit) break;
    }
    return items
      .flatMap((item) => toAnimeEpisode(item, art) ?? [])
      .filter(({ at }) => {
        // The query reaches a day further on both sides, so the exact cut is made here. Days
        // compare as text, and an episode without a readable day becomes "" and falls out.
        const day = airDay(at) ?? "";
        return day >= from && day <= to;
      })
      .sort((a, b) => (a.at < b.at ? 1 : a.at > b.at ? -1 : 0));
  },

  async getAnimeAmong(ids) {
    const { userId } = context.session();
    const anime = await animeLists.animeAmongIds(userId, ids);
    const read = context.startRead();
    const art = pictures();
    const client = context.client();
    // 250 ids make three requests, sent together. The answers keep the order of the chunks, and
    // one failed request fails the whole read.
    const pages = await Promise.all(
      inChunks([...anime], ANIME_AMONG_CHUNK).map((chunk) => client.getItems(animeCardsQuery(userId, chunk))),
    );
    return pages.flatMap(itemsOf).map((item) => context.remember({ ...mapTitle(item, art), anime: true }, read));
  },
});

const toAnimeEpisode = (item: JellyfinItem, pictures: Pictures): AnimeEpisode | null => {
  const { Id, SeriesId, PremiereDate, ParentIndexNumber = 1, IndexNumber = 0, Name = "", ImageTags } = item;
  // Null makes the caller leave the episode out: it could be placed under no series or on no day.
  if (!SeriesId || !PremiereDate) return null;
  return withKnown<AnimeEpisode>(
    { id: Id, seriesId: SeriesId, seasonNumber: ParentIndexNumber, number: IndexNumber, name: Name, at: PremiereDate },
    { image: ImageTags?.Primary ? pictures.primary(item, IMAGE.episode) : undefined },
  );
};
