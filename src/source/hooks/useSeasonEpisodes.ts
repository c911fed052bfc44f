import type { Episode, Season, Title } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

type SeasonEpisodes = { seasonId: string | undefined; episodes: Episode[] };

const seasonEpisodesQuery = (title: Title | undefined, season: Season | undefined) => {
  const carried = season?.episodes ?? [];
  return query<SeasonEpisodes>({
    key: "season-episodes",
    deps: [title?.id, season?.id, carried.length],
    load: async (source) => ({
      seasonId: season?.id,
      episodes: title && season && carried.length === 0 ? await source.getSeasonEpisodes(title.id, season.id) : carried,
    }),
  });
};

/** The episodes that a season carries already, or those read for it: never those of the season asked for before. */
export function useSeasonEpisodes(title: Title | undefined, season: Season | undefined) {
  const { data, loading } = useQuery(seasonEpisodesQuery(title, season));
  if (season?.episodes.length) return { episodes: season.episodes, loading: false };
  return { episodes: data && data.seasonId === season?.id ? data.episodes : [], loading };
}
