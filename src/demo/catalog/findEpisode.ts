/*
 * Goes through the titles season by season and stops at the first episode with that id; a missing
 * or unknown id gives undefined.
 */
import type { Title } from "../../source/contract/titles";

/** An episode and the series that has it. */
export const findEpisode = (titles: Readonly<Record<string, Title>>, episodeId: string | undefined) => {
  if (!episodeId) return undefined;
  for (const title of Object.values(titles)) {
    for (const { episodes } of title.seasons) {
      const episode = episodes.find(({ id }) => id === episodeId);
      if (episode) return { title, episode };
    }
  }
  return undefined;
};
