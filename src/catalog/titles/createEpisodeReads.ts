/*
 * Answers for the episodes of a series: the list of a season, the details of one episode, or the
 * episode alone. A season's list comes from the nearest place that has it: the held or saved title
 * when offline, then what came along with the title's page, then the server. A list read from the
 * server is also put into the held series, so the title and the caller show the same episodes.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads } from "../../lib/createSharedReads";
import type { Episode, TitleOperations } from "../../source/contract/titles";
import { heldEpisode } from "../../source/heldEpisode";
import type { SourceContext } from "../../source/SourceContext";
import { episodesQuery } from "../itemQueries/titleItemQueries";
import { mapEpisode, mapEpisodeDetails } from "../mapping/mapEpisode";
import { mapSeasonEpisodes } from "../mapping/mapSeasonEpisodes";
import type { Pictures } from "../mapping/pictures";
import { isMissing } from "../mapping/release";
import { readOwnItem } from "../mediaSources/ownItem";
import type { LoadedTitles } from "./createLoadedTitles";
import { episodesOf, withEpisodes } from "./seriesParts";

type EpisodeReadsParts = { pictures: () => Pictures; loaded: LoadedTitles };

export const createEpisodeReads = (
  context: SourceContext,
  { pictures, loaded }: EpisodeReadsParts,
): Pick<TitleOperations, "getSeasonEpisodes" | "getEpisodeDetails" | "getEpisode"> => {
  const seasonReads = context.keep(createSharedReads<Episode[]>(), "refresh", "watchState");

  const readSeason = async (userId: string, seriesId: string, seasonId: string) => {
    // Begun before the request, so that marks and the held title are set against the time the list
    // was asked for, not the time it came.
    const read = context.startRead();
    const art = pictures();
    const page = await context.client().getItems(episodesQuery(userId, seasonId));
    // The companion plugin finds files for what its catalogue lists.
    const isShown = (item: JellyfinItem) => context.gates().catalogStreamTag !== null || !isMissing(item);
    const listed = mapSeasonEpisodes(itemsOf(page).filter(isShown), art);
    const episodes = context.withMarks(seriesId, listed, read);
    // The series may not be held, for instance when only its season was asked for. The list is
    // then just returned.
    const series = context.titles.get(seriesId);
    if (series) context.replaceTitle(withEpisodes(series, seasonId, episodes), read);
    return episodes;
  };

  const readItem = (id: string) => readOwnItem(context, context.session().userId, id);

  return {
    async getSeasonEpisodes(seriesId, seasonId) {
      const { userId } = context.session();
      if (!context.isOnline()) {
        const series = context.titles.get(seriesId) ?? (await loaded.offlineTitle(seriesId));
        const held = episodesOf(series, seasonId);
        // An empty season is no answer here: the steps below get their turn even when offline.
        if (held.length > 0) return held;
      }

      const page = loaded.pageEpisodes.get(seasonId);
      if (page) {
        // A second call for the season finds nothing here and goes on to the shared read.
        loaded.pageEpisodes.delete(seasonId);
        return page;
      }

      return seasonReads.join(seasonId, () => readSeason(userId, seriesId, seasonId));
    },

    getEpisodeDetails: async (id) => mapEpisodeDetails(await readItem(id), pictures()),

    // Any failure gives null, so null doesn't prove that the episode is gone. Reading the details
    // rejects instead.
    async getEpisode(id) {
      const held = heldEpisode(context.titles, id);
      if (held) return held;
      try {
        return mapEpisode(await readItem(id), pictures());
      } catch {
        return null;
      }
    },
  };
};
