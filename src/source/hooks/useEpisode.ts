/*
 * Asks the source for one episode by id; ownAnswerOnly keeps the previous episode from standing in
 * for the next.
 */
import type { Episode } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const episodeQuery = (id: string | undefined) =>
  query<Episode | null>({
    key: "episode",
    deps: [id],
    ownAnswerOnly: true,
    // Without an id, nothing is requested.
    load: async (source) => (id ? source.getEpisode(id) : null),
  });

/** Null until it has loaded. */
export const useEpisode = (id: string | undefined): Episode | null => useQuery(episodeQuery(id)).data ?? null;
