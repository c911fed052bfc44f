/*
 * Holds the one table of home rows, from which the id types and the list of plugin rows are
 * derived. The table is checked against the facts that a row needs, but keeps its literal values,
 * so that a row added there reaches the types by itself. Whether a row has fromPlugin decides on
 * which side of the split it falls.
 */
import type { HomeRowKind } from "./contract/home";

type HomeRowFacts = {
  id: string;
  /** In the settings. */
  label: string;
  /** On home. */
  title: string;
  kind: HomeRowKind;
  /** What an earlier client calls it, and the companion plugin, too. */
  legacyId: string;
  /** Only the companion plugin can fill it. */
  fromPlugin?: true;
};

/**
 * The type parameter keeps the id as a literal; with a plain string, HomeRowId would widen to any
 * string. The fixed kind and fromPlugin stay literal through "as const". For "Hulu", label and
 * title are both "Latest on Hulu".
 */
const latestOn = <Id extends string>(id: Id, service: string, legacyId: string) => {
  const title = `Latest on ${service}`;
  return { id, label: title, title, kind: "posters", legacyId, fromPlugin: true } as const;
};

/** All rows that home can have, in the order that is recommended. */
export const HOME_ROWS = [
  {
    id: "continue",
    label: "Continue Watching",
    title: "Continue watching",
    kind: "continue",
    legacyId: "continueWatching",
  },
  { id: "nextup", label: "Next Up", title: "Next up", kind: "landscape", legacyId: "nextUp" },
  { id: "mylist", label: "My List", title: "My List", kind: "posters", legacyId: "myList" },
  {
    id: "because",
    label: "Because You Watched",
    title: "Because you watched",
    kind: "landscape",
    legacyId: "becauseYouWatched",
  },
  { id: "trending", label: "Trending Now", title: "Trending now", kind: "posters", legacyId: "trendingNow" },
  {
    id: "top10movies",
    label: "Top 10 Movies This Week",
    title: "Top 10 movies",
    kind: "top10",
    legacyId: "top10Movies",
  },
  { id: "top10shows", label: "Top 10 Shows This Week", title: "Top 10 shows", kind: "top10", legacyId: "top10Shows" },
  { id: "latestmovies", label: "Latest Movies", title: "Latest movies", kind: "posters", legacyId: "latestMovies" },
  { id: "latestshows", label: "Latest Shows", title: "Latest shows", kind: "posters", legacyId: "latestShows" },
  latestOn("latestnetflix", "Netflix", "latestNetflixShows"),
  latestOn("latesthulu", "Hulu", "latestHuluShows"),
  latestOn("latesthbo", "Max", "latestHboShows"),
  latestOn("latestparamount", "Paramount+", "latestParamountShows"),
  latestOn("latestdisney", "Disney+", "latestDisneyShows"),
  latestOn("latestapple", "Apple TV+", "latestAppleShows"),
  latestOn("latestcrunchyroll", "Crunchyroll", "latestCrunchyrollShows"),
  latestOn("latestprime", "Prime Video", "latestPrimeShows"),
  {
    id: "topratedmovies",
    label: "Top Rated Movies",
    title: "Top rated movies",
    kind: "posters",
    legacyId: "topRatedMovies",
  },
  {
    id: "topratedshows",
    label: "Top Rated Shows",
    title: "Top rated shows",
    kind: "posters",
    legacyId: "topRatedShows",
  },
] as const satisfies readonly HomeRowFacts[];

/**
 * A union with one member type per shape of row, which lets Exclude take out the plugin rows by
 * their fromPlugin.
 */
type KnownRow = (typeof HOME_ROWS)[number];

export type HomeRowId = KnownRow["id"];

/**
 * The test is for the key itself, which only the rows made by latestOn have. They keep their order
 * from the table.
 */
export const PLATFORM_ROWS = HOME_ROWS.filter((row) => "fromPlugin" in row);

/** The rows that can be filled from the server's own lists. */
export type LibraryRowId = Exclude<KnownRow, { fromPlugin: true }>["id"];
