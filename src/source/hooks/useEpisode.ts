import type { Episode } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const episodeQuery = (id: string | undefined) =>
  query({
    key: "episode",
    deps: [id],
    load: async (source) => ({ id, episode: id ? await source.getEpisode(id) : null }),
  });

/** Null until it has loaded: never the episode asked for before. */
export function useEpisode(id: string | undefined): Episode | null {
  const { data } = useQuery(episodeQuery(id));
  return data && data.id === id ? data.episode : null;
}
