/*
 * Gives the episodes of a season. Those it carries are used as they are; the Source is asked only
 * when it carries none and the title is known too.
 */
import type { Episode, Season, Title } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";
import { useRetry } from "./useRetry";

const seasonEpisodesQuery = (title: Title | undefined, season: Season | undefined) => {
  const carried = season?.episodes ?? [];
  return query<Episode[]>({
    key: "season-episodes",
    deps: [title?.id, season?.id, carried.length],
    ownAnswerOnly: true,
    load: async (source) =>
      title && season && carried.length === 0 ? source.getSeasonEpisodes(title.id, season.id) : carried,
  });
};

/** The episodes that a season carries already, or those read for it. */
export function useSeasonEpisodes(title: Title | undefined, season: Season | undefined) {
  const answer = useQuery(seasonEpisodesQuery(title, season));
  useRetry(answer);
  // An empty list counts as nothing carried, so `loading` stays true until the query has data,
  // even if that turns out empty.
  const episodes = season?.episodes.length ? season.episodes : answer.data;
  return { episodes: episodes ?? [], loading: episodes === undefined };
}
