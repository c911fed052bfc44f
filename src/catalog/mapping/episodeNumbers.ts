/*
 * Works out the numbers and air date an episode is shown with, and builds its short label from
 * them.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { shortEpisodeCode } from "../../lib/episodeCode";
import { releaseDay } from "../../lib/parseRelease";
import { withKnown } from "../../lib/withKnown";
import type { Episode } from "../../source/contract/titles";

type EpisodeNumbers = Pick<Episode, "seasonNumber" | "number" | "lastNumber" | "airDate" | "daily">;

/** What an episode is called by. Shows without seasons count as one season. */
export const episodeNumbers = (item: JellyfinItem): EpisodeNumbers => {
  // An episode without a season number counts to season 1.
  const { ParentIndexNumber = 1, IndexNumber, IndexNumberEnd, PremiereDate } = item;
  const airDate = releaseDay(PremiereDate);
  // Without an episode number, `number` is 0 and `daily` is set, which tells such an episode from
  // one really numbered 0.
  return withKnown<EpisodeNumbers>(
    { seasonNumber: ParentIndexNumber, number: IndexNumber ?? 0 },
    { lastNumber: IndexNumberEnd, airDate, daily: IndexNumber === undefined ? true : undefined },
  );
};

/** "S1 · E4" */
export const numbersLabel = (item: JellyfinItem) => shortEpisodeCode(episodeNumbers(item), " · ");
