/*
 * Loads a title in two stages: the caller gets the bare title, marked as loading, and its
 * trailers, ratings, seasons and episodes are added to the held title as they arrive. Once all of
 * them have settled, the mark is removed and the title is saved and announced again. Later parts
 * reach the title only through the shared record of loaded titles, which drops them if another
 * load has overtaken this one. The title therefore has to be held before its parts are started.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { unique } from "../../lib/lists";
import type { Season, Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { openingSeason } from "../../source/seasons";
import { carryOver } from "../../source/titleRecords";
import { seasonsQuery } from "../itemQueries/titleItemQueries";
import { mapSeason } from "../mapping/mapSeason";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";
import { youtubeTrailers } from "../mapping/youtubeTrailers";
import { readOwnItem } from "../mediaSources/ownItem";
import { applyRatings } from "../ratings/applyRatings";
import type { LoadedTitles, TitleLoad } from "./createLoadedTitles";
import type { TitleExtras } from "./createTitleExtras";
import { readNextUp } from "./readNextUp";
import { episodesOf, type NextUp, toNextUp, withEpisodes, withNextUp, withSeasons } from "./seriesParts";

export type TitleLoaderParts = { pictures: () => Pictures; extras: TitleExtras; loaded: LoadedTitles };

/** Undefined is what couldn't be read. */
type SeriesBasics = { seasons: Season[] | undefined; nextUp: NextUp | null | undefined };

const unread = () => undefined;

/** Loads titles with the server's own reads: first the title alone, then its parts one by one. */
export const createPlainTitleLoader = (context: SourceContext, { pictures, extras, loaded }: TitleLoaderParts) => {
  // An item passed as known stands in for the next episode and spares that request. Each read
  // catches its own failure, so the seasons survive when the next episode can't be read, and the
  // other way round.
  const seriesBasics = async (userId: string, seriesId: string, known?: JellyfinItem): Promise<SeriesBasics> => {
    const art = pictures();
    const [seasons, next] = await Promise.all([
      context.client().getItems(seasonsQuery(userId, seriesId)).then(itemsOf).catch(unread),
      known ?? readNextUp(context.client(), userId, seriesId).catch(unread),
    ]);
    // Null and undefined pass through unchanged: null means there is no next episode, undefined
    // that the read failed.
    return { seasons: seasons?.map((item) => mapSeason(item, art)), nextUp: next && toNextUp(next, art) };
  };

  const addTrailers = async (load: TitleLoad, item: JellyfinItem) => {
    // Even an empty list on the item settles the matter. Only when the field is absent are the
    // trailers asked for separately.
    const trailers = item.RemoteTrailers ? youtubeTrailers(item) : await extras.loadTrailers(load.titleId);
    if (trailers) loaded.change(load, (title) => ({ ...title, trailers }));
  };

  const addRatings = async (load: TitleLoad) => {
    const ratings = (await extras.insightsFor(load.titleId))?.ratings ?? [];
    // Without ratings the title is left alone, which also avoids a needless announcement.
    if (ratings.length > 0) loaded.change(load, (title) => applyRatings(title, ratings));
  };

  /** Fails when a part couldn't be read. */
  const addSeasons = async (load: TitleLoad, basics: Promise<SeriesBasics>) => {
    const { seasons, nextUp } = await basics;
    loaded.change(load, (title) => {
      const whole = withSeasons(title, seasons ?? []);
      const focus = openingSeason(whole, nextUp?.episode);
      return withNextUp(whole, nextUp, focus && episodesOf(whole, focus.id));
    });

    // Read after the change above, so it holds the seasons that were just added.
    const known = context.titles.get(load.titleId)?.seasons ?? [];
    const focus = openingSeason({ seasons: known }, nextUp?.episode);
    // What is listed already may have been watched since, also in a season that is over with it.
    const listed = known.filter(({ episodes }) => episodes.length > 0).map(({ id }) => id);
    // The season to open is loaded even if nothing of it is listed yet. With season 2 in focus and
    // 1 and 2 listed, the ids 2, 1, 2 shrink to two reads.
    await Promise.all(
      unique(focus ? [focus.id, ...listed] : listed).map(async (seasonId) => {
        const episodes = await context.source.getSeasonEpisodes(load.titleId, seasonId);
        // Only the season in focus has a say in where the user goes on. The others are read for
        // their lists alone.
        if (seasonId !== focus?.id) return;
        loaded.change(load, (title) => withNextUp(withEpisodes(title, seasonId, episodes), nextUp, episodes));
      }),
    );
    // Thrown last, so that whatever did arrive is already on the title. The failure marks the load
    // as incomplete, and the title then asks for itself again.
    if (!seasons || nextUp === undefined) throw new Error("Parts of the series couldn't be read.");
  };

  const finish = async (load: TitleLoad, first: Title, isWhole: boolean) => {
    // If a later load has taken over, its finished title is awaited and returned in place of this
    // one's.
    const later = loaded.isOvertaken(load) ? await loaded.wholeTitle(load.titleId) : undefined;
    // The held title comes before the first one because it has the parts that were added
    // meanwhile. Taking the loading mark off here ends the loading state, also when some parts
    // failed.
    const { loading: _loading, ...held } = later ?? context.titles.get(load.titleId) ?? first;
    const title = later ?? context.replaceTitle(held, load.read);
    loaded.save(load, title, isWhole);
    loaded.announce(load);
    return title;
  };

  return async (id: string): Promise<Title> => {
    const { userId } = context.session();
    const read = context.startRead();
    const client = context.client();

    // The parts of a title that is known needn't wait for the title itself.
    const known = context.titleIdOf(id) === id ? context.titles.get(id) : undefined;
    // Started ahead of the title's own read and awaited only with the seasons. An id that belongs
    // to an episode doesn't get here, since it differs from its title's id.
    const earlyBasics = known?.kind === "series" ? seriesBasics(userId, id) : undefined;

    const requested = await (earlyBasics ? client.getItem(id, userId) : readOwnItem(context, userId, id));
    const episode = requested.Type === "Episode" && requested.SeriesId ? requested : undefined;
    // Asked for an episode, it loads the series instead. The load keeps both ids, and the episode
    // serves as the place to go on from.
    const item = episode?.SeriesId ? await client.getItem(episode.SeriesId, userId) : requested;

    const load: TitleLoad = { requestedId: id, titleId: item.Id, read };
    const fresh = carryOver(context.titles.get(item.Id), mapTitle(item, pictures()));
    const first = loaded.hold(load, { ...fresh, loading: true });
    // The parts run side by side from here. For a film the last entry is false, which counts as
    // fulfilled.
    const parts = [
      addTrailers(load, item),
      addRatings(load),
      first.kind === "series" && addSeasons(load, earlyBasics ?? seriesBasics(userId, item.Id, episode)),
    ];
    // Waits for every part to settle, not just to succeed, so one failure can't keep the title in
    // its loading state. It counts as whole only if none failed.
    loaded.expect(
      load,
      Promise.allSettled(parts).then((outcomes) =>
        finish(
          load,
          first,
          outcomes.every(({ status }) => status === "fulfilled"),
        ),
      ),
    );
    // Announced before the parts are done, so the bare title can be shown at once.
    loaded.announce(load);
    return first;
  };
};
