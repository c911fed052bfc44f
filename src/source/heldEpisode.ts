import type { Episode, Title } from "./contract/titles";

/** An episode, as far as it came with the titles that were read. */
export const heldEpisode = (titles: ReadonlyMap<string, Title>, id: string): Episode | undefined => {
  for (const { nextEpisode, seasons } of titles.values()) {
    for (const { episodes } of seasons) {
      const episode = episodes.find((candidate) => candidate.id === id);
      if (episode) return episode;
    }
    if (nextEpisode?.id === id) return nextEpisode;
  }
  return undefined;
};
