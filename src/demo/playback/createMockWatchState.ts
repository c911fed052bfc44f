import type { WatchStateOperations } from "../../source/contract/watchState";
import { forgetReportedPositions } from "../../source/playbackRules/instances";
import { findEpisode } from "../catalog/findEpisode";
import { markEpisodes } from "../catalog/markEpisodes";
import type { DemoFrame } from "../frame/DemoFrame";

export const createMockWatchState = ({ session, titles, title, update }: DemoFrame): WatchStateOperations => ({
  setFavorite: async (titleId, favorite) => update(titleId, { favorite }),
  setInMyList: async (titleId, inMyList) => update(titleId, { inMyList }),

  async setWatched(titleId, watched) {
    forgetReportedPositions(session(), { titleId });
    const seasons = markEpisodes(title(titleId).seasons, watched);
    update(titleId, { watched, seasons, ...(watched && { progress: undefined }) });
  },

  async setEpisodeWatched(episodeId, watched) {
    forgetReportedPositions(session(), { episodeId });
    const series = findEpisode(titles, episodeId)?.title;
    if (series) update(series.id, { seasons: markEpisodes(series.seasons, watched, ({ id }) => id === episodeId) });
  },

  async removeFromContinueWatching(titleId, episodeId) {
    forgetReportedPositions(session(), { titleId, episodeId });
    update(titleId, { progress: undefined });
  },
  async removeShowFromContinueWatching(titleId) {
    forgetReportedPositions(session(), { titleId });
    update(titleId, { progress: undefined });
  },

  async reportProgress() {},
});
