import type { Episode, Season } from "../../source/contract/titles";

/** The same seasons, with those episodes marked as watched or not. */
export const markEpisodes = (
  seasons: readonly Season[],
  watched: boolean,
  isMeant: (episode: Episode) => boolean = () => true,
): Season[] =>
  seasons.map((season) => ({
    ...season,
    episodes: season.episodes.map((episode) => (isMeant(episode) ? { ...episode, watched } : episode)),
  }));
