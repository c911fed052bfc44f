import type { Home } from "./contract/home";
import type { Title } from "./contract/titles";
import { type Query, query } from "./query/query";

const FRESH_MS = 30_000;

export const homeQuery = query({ key: "home", persist: true, staleTime: FRESH_MS, load: (source) => source.getHome() });

const titlesQuery = (key: string, ids: readonly string[]) =>
  query<Title[]>({
    key,
    deps: [ids.join(",")],
    // Home has other titles after each film and each mark, and copies of them all would drive out everything else.
    persist: "latest",
    staleTime: FRESH_MS,
    load: async (source) => (ids.length ? source.getTitles([...ids]) : []),
  });

/** The titles of the banner. Home announces the overviews that it finds late. */
export const homeHeroesQuery = (heroIds: readonly string[]): Query<Title[]> => ({
  ...titlesQuery("home:heroes", heroIds),
  topics: ["home"],
});

/** The titles of all rows; the ids come from `homeTitleIds`. */
export const homeTitlesQuery = (ids: readonly string[]) => titlesQuery("home:titles", ids);

/** Each title of the rows once, in the order in which they show. */
export const homeTitleIds = (home?: Home): string[] => [
  ...new Set(home?.rows.flatMap(({ items }) => items.map(({ titleId }) => titleId))),
];
