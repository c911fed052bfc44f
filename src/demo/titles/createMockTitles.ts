/*
 * Answers the demo's questions about titles and episodes from the catalogue in the frame. Episodes
 * store neither air date nor rating, so both are computed from their numbers and come out the same
 * each time.
 */
import type { Episode, Title, TitleOperations } from "../../source/contract/titles";
import { findEpisode } from "../catalog/findEpisode";
import type { DemoFrame } from "../frame/DemoFrame";
import { unknown } from "../frame/known";
import { mockReviews } from "./mockReviews";

/** Seasons follow each other by a year, episodes by a month and a day. */
const airDateOf = ({ year }: Title, { seasonNumber, number }: Episode) =>
  `${year + seasonNumber - 1}-0${(number % 9) + 1}-1${number % 9}`;

/**
 * Runs from 7.6 to 8.9. Episode 3 gives 7.6 + 0.9 = 8.5, and episode 5 wraps round at 14 to give
 * 7.7.
 */
const ratingOf = ({ number }: Episode) => (7.6 + ((number * 3) % 14) / 10).toFixed(1);

export const createMockTitles = ({ showcase, respond, titles, title }: DemoFrame): TitleOperations => ({
  // The id of an episode is answered with its series, so episodes are looked for first.
  getTitle: async (id) => respond(findEpisode(titles, id)?.title ?? title(id)),
  getTitles: async (ids) => respond(ids.map(title)),
  getSimilar: async (id) => respond(title(id).similarIds.map(title)),
  // Only previews ask for it, to play it at a video service. The title's own list is played here.
  getTrailer: async () => respond(null),

  getSeasonEpisodes: async (seriesId, seasonId) =>
    respond(title(seriesId).seasons.find(({ id }) => id === seasonId)?.episodes ?? []),
  getEpisode: async (episodeId) => respond(findEpisode(titles, episodeId)?.episode ?? null),

  async getEpisodeDetails(episodeId) {
    const found = findEpisode(titles, episodeId);
    if (!found) throw unknown("episode", episodeId);
    const { title: series, episode } = found;
    const { progress } = series;
    // The position is added only if the progress of the series belongs to this very episode.
    return respond({
      ...episode,
      ...(!showcase && { airDate: airDateOf(series, episode), rating: ratingOf(episode) }),
      cast: series.cast.slice(0, 4),
      ...(progress?.episodeId === episodeId && { progressSec: progress.positionSec }),
    });
  },

  getReviews: async (id) => respond(showcase ? [] : mockReviews(title(id))),
});
