/*
 * Describes the request for an episode's details, keyed by its id.
 */
import { query } from "../../source/query/query";

export const episodeDetailsQuery = (episodeId: string) =>
  query({ key: "episode-details", deps: [episodeId], load: (source) => source.getEpisodeDetails(episodeId) });
