/*
 * Gathers what whole pages of the client need into single replies: home, calendar, library, title,
 * search and more. Most handlers first call forCaller, which ties queries and item replies to the
 * signed-in user, and then combine its functions with lookups in the shared library. Items stay
 * raw while they are filtered, counted or followed to their series, and become replies last.
 * Pictures take another path, through the image helpers.
 */
import type { FastifyRequest } from "fastify";
import { pictureOf, sendPicture, userPicture } from "../items/images";
import { itemOf } from "../items/itemOf";
import { toReply } from "../library/itemReply";
import { type LibraryItem, NO_ITEMS } from "../library/Library";
import { nextUp, resumable, similarTo } from "../library/personalLists";
import { queryItems } from "../library/queryItems";
import { searchHints } from "../library/searchHints";
import { bodyOf, PUBLIC } from "../request/authorization";
import { readFields } from "../request/fields";
import type { Server } from "../Server";
import { discoveryCatalogs } from "./discoveryCatalogs";
import { reviewsOf } from "./reviews";

/**
 * Keyed by the client's sort parameter; several names in one entry settle ties from left to right.
 */
const SORTS: Readonly<Record<string, readonly [sortBy: string, sortOrder: string]>> = {
  az: ["SortName", "Ascending"],
  year: ["PremiereDate,ProductionYear,SortName", "Descending"],
  rating: ["CommunityRating,SortName", "Descending"],
  added: ["DateCreated,SortName", "Descending"],
};

const TITLES = "Movie,Series";
/** Books and songs keep places, too. */
const isVideo = ({ MediaType = "Video" }: LibraryItem) => MediaType === "Video";
/**
 * An item without genres counts as not being anime.
 */
const isAnime = ({ Genres }: LibraryItem) => Genres?.some((genre) => genre.toLowerCase() === "anime") ?? false;

/** Whole pages in one reply, where a plain server takes many requests. */
export const addPages = ({ app, state }: Server) => {
  const page = { config: { feature: "readCache" } } as const;

  // Needs a session on the request, so it can't serve a route that is open to callers who haven't
  // signed in.
  const forCaller = (request: FastifyRequest) => {
    const { id } = request.session!.user;
    // Passed into the queries and personal lists, so that they judge items by this user's watch
    // state.
    const watched = (item: LibraryItem) => state.watchState.get(id, item);
    const show = (items: readonly LibraryItem[]) =>
      items.map((item) =>
        toReply(item, { fields: "all", images: true, userData: state.watchState.describe(id, item) }),
      );
    // find gives raw items together with the query's other results, for handlers that still need
    // their fields; list goes straight to replies. In both, a query can override recursive,
    // because it is spread after it.
    return {
      show,
      find: (query: object) => queryItems(state.library, readFields({ recursive: "true", ...query }), watched),
      list: (query: object) =>
        show(queryItems(state.library, readFields({ recursive: "true", ...query }), watched).items),
      // The filter comes before the cut, so that books and songs don't use up any of the 40
      // places.
      resume: () => show(resumable(state.watchState.begun(id).filter(isVideo), watched).slice(0, 40)),
      nextUp: (seriesId?: string) => show(nextUp(state.library, watched, seriesId).slice(0, 24)),
    };
  };

  app.get("/Velmoria/Home", page, async (request) => {
    const { list, resume, nextUp: next } = forCaller(request);
    // Shared by the film and the series rows, which differ only in the item type; the same goes
    // for best.
    const newest = { limit: 80, sortBy: "DateCreated", sortOrder: "Descending" };
    const best = { limit: 24, sortBy: "CommunityRating,SortName", sortOrder: "Descending" };
    return {
      resume: { Items: resume() },
      nextUp: { Items: next() },
      favorites: { Items: list({ includeItemTypes: TITLES, isFavorite: true, limit: 120 }) },
      latestMovies: { Items: list({ includeItemTypes: "Movie", ...newest }) },
      latestShows: { Items: list({ includeItemTypes: "Series", ...newest }) },
      topMovies: { Items: list({ includeItemTypes: "Movie", ...best }) },
      topShows: { Items: list({ includeItemTypes: "Series", ...best }) },
    };
  });

  app.get("/Velmoria/Calendar", page, async (request) => {
    const { find, list, show, resume, nextUp: next } = forCaller(request);
    const recent = { minPremiereDate: request.fields.text("from"), sortBy: "PremiereDate", sortOrder: "Descending" };
    // Kept raw because the series of these episodes are looked up through SeriesId below.
    const episodes = find({ includeItemTypes: "Episode", ...recent }).items;
    // Without episodes the series list is empty at once, and no query runs with an empty list of
    // ids.
    return {
      episodes: show(episodes),
      movies: list({ includeItemTypes: "Movie", ...recent }),
      shows: list({ includeItemTypes: "Series", ...recent }),
      favorites: list({ includeItemTypes: TITLES, isFavorite: true }),
      nextUp: next(),
      resume: resume(),
      series: episodes.length ? list({ ids: episodes.map(({ SeriesId }) => SeriesId) }) : [],
    };
  });

  app.get("/Velmoria/Library", page, async (request) => {
    const { fields } = request;
    const { find, show } = forCaller(request);
    // A missing or unknown sort falls back to the alphabet.
    const [sortBy, sortOrder] = SORTS[fields.text("sort") ?? "az"] ?? SORTS.az!;
    // Anything but "movie" lists series, a missing type included.
    const includeItemTypes = fields.text("type") === "movie" ? "Movie" : "Series";
    const { items } = find({ includeItemTypes, sortBy, sortOrder, genres: fields.text("genres") });
    // Other plugin scenes ignore the parameter and show the unfiltered list.
    const anime = state.scene.plugin === "current" ? fields.text("anime") : undefined;
    // "only" keeps just anime; any other value that isn't empty keeps just the rest.
    const kept = anime ? items.filter((item) => isAnime(item) === (anime === "only")) : items;
    const start = fields.number("start") ?? 0;
    // Cut after the anime filter, so the total counts what was kept: of 50 items, start 40 and
    // limit 20 show 10 and still report 50. Without a limit everything from start on is shown.
    const shown = kept.slice(start, start + (fields.number("limit") ?? kept.length));
    return { Items: show(shown), TotalRecordCount: kept.length, StartIndex: start };
  });

  app.get<{ Params: { itemId: string } }>("/Velmoria/Title/:itemId", page, async (request) => {
    const { list, show, nextUp: next } = forCaller(request);
    const item = itemOf(state, request.params.itemId);
    const [shown] = show([item]);
    // A series stands for itself, while an episode leads to its series through SeriesId. What has
    // no series, such as a film, gets the short reply below.
    const series = item.Type === "Series" ? item : state.library.items.get(item.SeriesId ?? "");
    if (!series) return { item: shown, extras: { RemoteTrailers: item.RemoteTrailers } };
    const upNext = next(series.Id);
    const seasons = state.library.children.get(series.Id) ?? NO_ITEMS;
    // Looks for number 1 first because the first child may be another season, such as one numbered
    // 0.
    const firstSeason = seasons.find(({ IndexNumber }) => IndexNumber === 1) ?? seasons[0];
    // The season to open is the item's own, else the one that the user goes on with, else the
    // first. A user whose next episode is in season 3 thus finds that one open on the series page.
    const seasonId = item.SeasonId ?? upNext[0]?.SeasonId ?? firstSeason?.Id;
    // The series is added only when the page is about something within it, and episodes only when
    // a season was found.
    return {
      item: shown,
      ...(series !== item && { series: show([series])[0] }),
      seasons: { Items: show(seasons) },
      nextUp: { Items: upNext },
      ...(seasonId && {
        episodes: { seasonId, result: { Items: list({ parentId: seasonId, sortBy: "AiredEpisodeOrder" }) } },
      }),
      extras: { RemoteTrailers: series.RemoteTrailers },
    };
  });

  app.get<{ Params: { itemId: string } }>("/Velmoria/Similar/:itemId", page, async (request) => {
    const similar = similarTo(state.library, itemOf(state, request.params.itemId));
    return { Items: forCaller(request).show(similar.slice(0, request.fields.number("limit") ?? 24)) };
  });

  app.get("/Velmoria/Search", page, async (request) => {
    const { fields } = request;
    const { list } = forCaller(request);
    const [searchTerm, limit] = [fields.text("q") ?? "", fields.number("limit") ?? 120];
    // Hints run through their own search with the same term and limit as the items.
    const hints = searchHints(state.library, readFields({ searchTerm, limit }));
    // Hints are fetched again by id, since the page wants them as full items too.
    const ids = hints.SearchHints!.map(({ Id }) => Id);
    return {
      items: { Items: list({ includeItemTypes: "Movie,Series,Person", searchTerm, limit }) },
      hints,
      hintItems: ids.length ? [{ Items: list({ ids }) }] : [],
    };
  });

  app.get<{ Params: { itemId: string } }>("/Velmoria/Insights/:itemId", page, async ({ params }) => {
    const item = itemOf(state, params.itemId);
    const { imdb, rottenTomatoes, tmdb } = item.scores ?? {};
    // A missing imdb score stays undefined instead of becoming "undefined/10", so the filter below
    // can drop it like the others.
    const ratings = [
      { source: "Internet Movie Database", value: imdb && `${imdb}/10` },
      { source: "Rotten Tomatoes", value: rottenTomatoes },
      { source: "TMDB", value: tmdb },
    ];
    return { ratings: ratings.filter(({ value }) => value), reviews: reviewsOf(item) };
  });

  app.post("/Velmoria/DiscoveryRows", { config: { feature: "discoveryRows" } }, async (request) => {
    const { list } = forCaller(request);
    const catalogs = discoveryCatalogs(bodyOf(request).value("homeRows"));
    // Keyed by catalogue name, so a row sent twice appears once in the reply.
    return { rows: Object.fromEntries(catalogs.map(([name, query]) => [name, list(query)])) };
  });

  // Answers that the count was taken without reading or keeping it.
  app.post("/Velmoria/Usage", { config: { feature: "usageCounts" } }, async (_request, reply) =>
    reply.code(204).send(),
  );

  // Adds the feature to the PUBLIC config instead of replacing it, so these routes keep its access
  // rules and can still be hidden.
  const picture = { config: { ...PUBLIC.config, feature: "imageResize" } } as const;
  app.get<{ Params: { itemId: string; kind: string } }>(
    "/Velmoria/Image/:itemId/:kind",
    picture,
    async (request, reply) => {
      const { itemId, kind } = request.params;
      return sendPicture(request, reply, pictureOf(state, itemId, kind, request.fields.number("index")));
    },
  );
  app.get<{ Params: { userId: string } }>("/Velmoria/UserImage/:userId", picture, async (request, reply) =>
    sendPicture(request, reply, userPicture(request.params.userId)),
  );
};
