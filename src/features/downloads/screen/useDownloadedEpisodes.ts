import type { DownloadItem } from "../../../source/contract/downloads";
import type { Source } from "../../../source/contract/Source";
import type { Episode, Title } from "../../../source/contract/titles";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";

/** One episode leads to its season, and so to the others. */
const readEpisodes = async (source: Source, titleId: string, ids: readonly string[]) => {
  await source.getTitles([titleId]); // Without a connection, its copy is what knows them.
  const found = new Map<string, Episode>();
  for (const id of ids) {
    const episode = found.has(id) ? null : await source.getEpisode(id);
    if (!episode) continue;
    const { seasonId } = episode;
    const season = seasonId ? await source.getSeasonEpisodes(titleId, seasonId).catch(() => []) : [];
    for (const one of [episode, ...season]) found.set(one.id, one);
  }
  return [...found.values()];
};

const episodesQuery = (titleId: string, ids: readonly string[]) =>
  query<Episode[]>({
    key: "downloaded-episodes",
    deps: [titleId, ids],
    load: (source) => readEpisodes(source, titleId, ids),
  });

/** The episodes of a series' downloads, by id. What the title holds of them may be older than what was just watched. */
export const useDownloadedEpisodes = (
  { id, seasons }: Pick<Title, "id" | "seasons">,
  items: readonly DownloadItem[],
): ReadonlyMap<string, Episode> => {
  const known = new Map(seasons.flatMap(({ episodes }) => episodes).map((episode) => [episode.id, episode]));
  const { data = [] } = useQuery(
    episodesQuery(
      id,
      items.flatMap(({ episodeId = [] }) => episodeId),
    ),
  );
  for (const episode of data) known.set(episode.id, episode);
  return known;
};
