import type { Episode, Season, Title } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const seasonEpisodesQuery = (titleId: string | undefined, season: Season | undefined) => {
  const carried = season?.episodes ?? [];
  return query({
    key: "season-episodes",
    deps: [titleId, season?.id, carried.length],
    load: async (source): Promise<Episode[]> =>
      titleId && season && carried.length === 0 ? source.getSeasonEpisodes(titleId, season.id) : carried,
  });
};

export function useSeasonEpisodes(title: Title | undefined, season: Season | undefined) {
  const { data = [], loading } = useQuery(seasonEpisodesQuery(title?.id, season));
  const carried = season?.episodes ?? [];
  return carried.length > 0 ? { episodes: carried, loading: false } : { episodes: data, loading };
}
