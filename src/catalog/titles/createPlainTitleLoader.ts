import type { JellyfinItem } from "../../jellyfin/items";
import type { Season, Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { carryOver } from "../mapping/carryOver";
import { mapSeason } from "../mapping/mapSeason";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";
import { seasonsQuery } from "../queries/titleQueries";
import { applyRatings } from "../ratings/applyRatings";
import type { TitleExtras } from "./createTitleExtras";
import type { TitleLoad, TitleShelf } from "./createTitleShelf";
import { episodesOf, focusSeason, type NextUp, toNextUp, withEpisodes, withNextUp, withSeasons } from "./seriesParts";

export type TitleLoaderParts = { pictures: () => Pictures; extras: TitleExtras; shelf: TitleShelf };

type SeriesBasics = { seasons: Season[]; nextUp: NextUp | null | undefined };

/** Loads titles with the server's own reads: first the title alone, then its parts one by one. */
export const createPlainTitleLoader = (context: SourceContext, { pictures, extras, shelf }: TitleLoaderParts) => {
  const readNextUp = async (userId: string, seriesId: string) => {
    try {
      return (await context.client().getNextUp(userId, { seriesId, limit: 1 }))[0] ?? null;
    } catch {
      return undefined;
    }
  };

  const seriesBasics = async (userId: string, seriesId: string, known?: JellyfinItem): Promise<SeriesBasics> => {
    const art = pictures();
    const [seasons, next] = await Promise.all([
      context.getItemsSafe(seasonsQuery(userId, seriesId)),
      known ?? readNextUp(userId, seriesId),
    ]);
    return { seasons: seasons.map((item) => mapSeason(item, art)), nextUp: next && toNextUp(next, art) };
  };

  const addTrailers = async (load: TitleLoad) => {
    const trailers = await extras.loadTrailers(load.titleId);
    if (trailers) shelf.change(load, (title) => ({ ...title, trailers }));
  };

  const addRatings = async (load: TitleLoad) => {
    const ratings = (await extras.insightsFor(load.titleId))?.ratings ?? [];
    if (ratings.length > 0) shelf.change(load, (title) => applyRatings(title, ratings));
  };

  const addSeasons = async (load: TitleLoad, basics: Promise<SeriesBasics>) => {
    const { seasons, nextUp } = await basics;
    const focus = focusSeason(seasons, nextUp);
    shelf.change(load, (title) => {
      const whole = withSeasons(title, seasons);
      return withNextUp(whole, nextUp, focus && episodesOf(whole, focus.id)[0]);
    });
    if (!focus) return;
    const episodes = await context.source.getSeasonEpisodes(load.titleId, focus.id);
    shelf.change(load, (title) => withNextUp(withEpisodes(title, focus.id, episodes), nextUp, episodes[0]));
  };

  const finish = (load: TitleLoad, first: Title) => {
    const { loading: _loading, ...whole } = context.titles.get(load.titleId) ?? first;
    const title = context.replaceTitle(whole, load.read);
    shelf.keep(load, title);
    shelf.announce(load);
    return title;
  };

  return async (id: string): Promise<Title> => {
    const { userId } = context.session();
    const read = context.startRead();
    const client = context.client();

    // The parts of a title that is known needn't wait for the title itself.
    const known = context.titleIdOf(id) === id ? context.titles.get(id) : undefined;
    if (known) void extras.loadTrailers(id);
    const earlyBasics = known?.kind === "series" ? seriesBasics(userId, id) : undefined;

    const requested = await client.getItem(id, userId);
    const episode = requested.Type === "Episode" && requested.SeriesId ? requested : undefined;
    const item = episode?.SeriesId ? await client.getItem(episode.SeriesId, userId) : requested;

    const load: TitleLoad = { requestedId: id, titleId: item.Id, read };
    const fresh = carryOver(context.titles.get(item.Id), mapTitle(item, pictures()));
    const first = shelf.hold(load, { ...fresh, loading: true });
    const parts = [
      addTrailers(load),
      addRatings(load),
      first.kind === "series" && addSeasons(load, earlyBasics ?? seriesBasics(userId, item.Id, episode)),
    ];
    shelf.expect(
      load,
      Promise.allSettled(parts).then(() => finish(load, first)),
    );
    shelf.announce(load);
    return first;
  };
};
