import { addDays, localDay } from "../../lib/days";
import type { MissingEpisode } from "../../source/contract/requests";

/** Days from today on which the episodes of a season come out that is on its way. */
const AIR_DAYS = [-11, -4, 3];

export const missingEpisodes = (seasons: readonly number[]): MissingEpisode[] =>
  seasons.flatMap((season) =>
    AIR_DAYS.map((inDays, index) => ({
      season,
      episode: index + 1,
      title: null,
      airDate: addDays(localDay(), inDays),
      aired: inDays < 0,
    })),
  );
