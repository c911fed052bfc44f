/*
 * Applies the viewer's marks and list choices to the demo's titles through the frame's update. The
 * calls that touch a place or a watched mark run forgetReportedPositions first, and then change
 * the title. Marking an episode works from the episode's id alone and finds its series by
 * searching the titles.
 */
import { nextEpisode } from "../../cards/titleRules";
import type { WatchStateOperations } from "../../source/contract/watchState";
import { forgetReportedPositions } from "../../source/playbackRules/instances";
import { afterEpisode } from "../catalog/afterEpisode";
import { findEpisode } from "../catalog/findEpisode";
import { markEpisodes } from "../catalog/markEpisodes";
import type { DemoFrame } from "../frame/DemoFrame";

export const createMockWatchState = ({ session, titles, title, update }: DemoFrame): WatchStateOperations => ({
  setFavorite: async (titleId, favorite) => update(titleId, { favorite }),
  setInMyList: async (titleId, inMyList) => update(titleId, { inMyList }),

  async setWatched(titleId, watched) {
    forgetReportedPositions(session(), { titleId });
    // Without a filter the mark reaches the episodes of all seasons.
    const seasons = markEpisodes(title(titleId).seasons, watched);
    // The place and the next episode are cleared for both values, so a series marked as unwatched
    // begins anew.
    update(titleId, { watched, seasons, progress: undefined, nextEpisode: undefined });
  },

  async setEpisodeWatched(episodeId, watched) {
    forgetReportedPositions(session(), { episodeId });
    const found = findEpisode(titles, episodeId);
    // An id that belongs to no title changes nothing.
    if (!found) return;
    const { title: series, episode } = found;
    // This has to be known before the mark is applied, as the mark may change which episode is
    // next.
    const isNext = nextEpisode(series)?.id === episodeId;
    const seasons = markEpisodes(series.seasons, watched, ({ id }) => id === episodeId);
    // Watching the next episode moves the series on. Another one just gets its mark: with episode
    // 3 next, marking episode 1 leaves the place in 3.
    update(series.id, watched && isNext ? afterEpisode(series, episode) : { seasons });
  },

  async removeFromContinueWatching(titleId, episodeId) {
    forgetReportedPositions(session(), { titleId, episodeId });
    // Only the place goes; watched marks stay as they are.
    update(titleId, { progress: undefined });
  },
  async removeShowFromContinueWatching(titleId) {
    forgetReportedPositions(session(), { titleId });
    update(titleId, { progress: undefined });
  },

  async reportProgress() {},
});
