/*
 * Picks the anime out of a span of episodes and out of the resume list. Both functions fetch their
 * list first, then ask `getAnimeAmong` about its ids, and skip that second request when there are
 * none.
 */
import { unique } from "../../lib/lists";
import type { RowItem } from "../contract/home";
import type { AnimeEpisode, LibraryOperations } from "../contract/library";
import type { Title } from "../contract/titles";

/** The anime episodes that premiere between two days, with their series. */
export const loadAnimeSeason = async (
  source: Pick<LibraryOperations, "getAnimeEpisodes" | "getAnimeAmong">,
  from: string,
  to: string,
): Promise<{ episodes: AnimeEpisode[]; series: Title[] }> => {
  const episodes = await source.getAnimeEpisodes(from, to);
  const ids = unique(episodes.filter((episode) => episode.seasonNumber > 0).map((episode) => episode.seriesId));
  if (ids.length === 0) return { episodes: [], series: [] };
  const series = (await source.getAnimeAmong(ids)).filter((title) => title.kind === "series");
  const known = new Set(series.map((title) => title.id));
  // Filters the full list again, so a special stays if a regular episode in the same span brought
  // in its series, and is dropped if it stands alone.
  return { episodes: episodes.filter((episode) => known.has(episode.seriesId)), series };
};

/** The anime among what the user is in the middle of. */
export const loadAnimeContinue = async (
  source: Pick<LibraryOperations, "getResume" | "getAnimeAmong">,
): Promise<{ item: RowItem; title: Title }[]> => {
  const items = await source.getResume();
  if (items.length === 0) return [];
  const anime = await source.getAnimeAmong(items.map((item) => item.titleId));
  const titles = new Map(anime.map((title) => [title.id, title]));
  // Going through `items` keeps the order of the resume list.
  return items.flatMap((item) => {
    const title = titles.get(item.titleId);
    return title ? [{ item, title }] : [];
  });
};
