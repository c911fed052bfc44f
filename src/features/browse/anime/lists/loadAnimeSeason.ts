import { unique } from "../../../../lib/lists";
import type { AnimeEpisode, LibraryOperations } from "../../../../source/contract/library";
import type { Title } from "../../../../source/contract/titles";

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
  return { episodes: episodes.filter((episode) => known.has(episode.seriesId)), series };
};
