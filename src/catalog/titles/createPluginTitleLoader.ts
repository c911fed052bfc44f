/*
 * Builds a title from a single plugin reply: the item is mapped over what is already held, and a
 * series also gets its seasons, the episodes of one season and the place to go on. `loaded.hold`
 * puts the result in place first, because the later steps change, save and announce what is held.
 * They share one `read`, started before the request, by which an answer from an overtaken session
 * is told apart. Ratings come in a second request that the caller doesn't wait for.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import type { PluginTitle } from "../../jellyfin/plugin/replies";
import type { Episode, Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { carryOver } from "../../source/titleRecords";
import { mapSeason } from "../mapping/mapSeason";
import { mapSeasonEpisodes } from "../mapping/mapSeasonEpisodes";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";
import { youtubeTrailers } from "../mapping/youtubeTrailers";
import { toOwnItem } from "../mediaSources/ownItem";
import { applyRatings } from "../ratings/applyRatings";
import type { TitleLoad } from "./createLoadedTitles";
import type { TitleLoaderParts } from "./createPlainTitleLoader";
import { goesOnWith } from "./readNextUp";
import { episodesOf, toNextUp, withNextUp } from "./seriesParts";

/** Loads a title with all its parts in one request to the companion plugin. */
export const createPluginTitleLoader =
  (context: SourceContext, { pictures, extras, loaded }: TitleLoaderParts) =>
  async (id: string): Promise<Title> => {
    const read = context.startRead();
    const { userId } = context.session();
    const client = context.client();
    const reply = await client.getPluginTitle(id);
    const requested = await toOwnItem(context, userId, reply.item);
    // For an episode the reply brings its series along: the page is then the series', and the
    // episode asked for becomes `next`.
    const item = reply.series ?? requested;
    const [named] = itemsOf(reply.nextUp);
    const isSeries = !reply.series && requested.Type === "Series";
    // A failure becomes undefined, which `withNextUp` takes as "not read" and keeps the held
    // place; null would mean that there is no next episode.
    const next = isSeries ? await goesOnWith(client, userId, item.Id, named).catch(() => undefined) : requested;
    const load: TitleLoad = { requestedId: id, titleId: item.Id, read };

    const art = pictures();
    const page = mapSeasonEpisodes(itemsOf(reply.episodes?.result), art);
    const trailers = reply.extras && youtubeTrailers(reply.extras);
    const fresh = carryOver(context.titles.get(item.Id), mapTitle(item, art));
    const whole = fresh.kind === "series" ? withSeriesParts(fresh, reply, next, page, art) : fresh;
    // An empty list of trailers still replaces the held ones; only a reply without `extras` leaves
    // them.
    const title = loaded.hold(load, trailers ? { ...whole, trailers } : whole);

    if (context.isCurrent(read)) {
      // What came with an earlier page may have been watched since.
      for (const { id: seasonId } of title.seasons) loaded.pageEpisodes.delete(seasonId);
      const pageSeason = reply.episodes?.seasonId;
      if (pageSeason && page.length > 0) loaded.pageEpisodes.set(pageSeason, context.withMarks(item.Id, page, read));
    }

    // Nothing more is to come, so whoever waits for the whole title gets this one at once.
    loaded.expect(load, Promise.resolve(title));
    void extras.insightsFor(item.Id).then((insights) => {
      if (insights?.ratings.length) loaded.change(load, (held) => applyRatings(held, insights.ratings));
    });
    loaded.save(load, title, true);
    loaded.announce(load);
    return title;
  };

/** The reply holds the episodes of one season; the others are read when they are opened. */
const withSeriesParts = (
  title: Title,
  reply: PluginTitle,
  next: JellyfinItem | null | undefined,
  page: Episode[],
  art: Pictures,
): Title => {
  const seasons = itemsOf(reply.seasons).map((item) => {
    const season = mapSeason(item, art);
    if (season.id !== reply.episodes?.seasonId) return season;
    // An empty page for the season keeps the episodes that the title already has there.
    return { ...season, episodes: page.length > 0 ? page : episodesOf(title, season.id) };
  });
  return withNextUp(seasons.length > 0 ? { ...title, seasons } : title, next && toNextUp(next, art), page);
};
