import type { Episode } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const episodeQuery = (id: string | undefined) =>
  query({ key: "episode", deps: [id], load: async (source) => (id ? source.getEpisode(id) : null) });

/** Null while it loads, too, so that no other episode stands in its place. */
export function useEpisode(id: string | undefined): Episode | null {
  const { data, loading } = useQuery(episodeQuery(id));
  return data?.id === id && id ? (data ?? null) : null;
}
