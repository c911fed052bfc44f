import type { Episode, Title } from "../../source/contract/titles";
import { markEpisodes } from "./markEpisodes";

/** What becomes of a series once an episode was seen to its end, or marked so: it goes on with the one after it. */
export const afterEpisode = ({ seasons }: Title, seen: Episode): Partial<Title> => {
  const episodes = seasons.filter(({ number }) => number > 0).flatMap((season) => season.episodes);
  const place = episodes.findIndex(({ id }) => id === seen.id);
  return {
    progress: undefined,
    nextEpisode: place < 0 ? undefined : episodes[place + 1],
    seasons: markEpisodes(seasons, true, ({ id }) => id === seen.id),
  };
};
