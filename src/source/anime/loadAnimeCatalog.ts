/*
 * Reads the server's anime, either as a whole catalogue or as a quick first selection. Films and
 * series are asked for separately, and all requests of a step run side by side. Both loaders keep
 * what succeeded and throw only when nothing did.
 */
import type { LibraryOperations, LibraryPage, LibrarySort } from "../contract/library";
import type { Title, TitleKind } from "../contract/titles";
import { ANIME_ROW, recentlyAdded, uniqueTitles } from "./animeRows";

/** At most this many films, and as many series. */
export const ANIME_CATALOG_CAP = 2000;
const PAGE = 200;

export type AnimeCatalog = {
  titles: Title[];
  failedPages: number;
  /** Whether the server has more than was read. */
  capped: boolean;
};

export type AnimeQuick = { pool: Title[]; added: Title[]; movieTotal: number; showTotal: number };

type Library = Pick<LibraryOperations, "getLibraryPage">;

/** All anime of the server. Fails only when neither films nor series could be read. */
export const loadAnimeCatalog = async (source: Library): Promise<AnimeCatalog> => {
  const kinds = await Promise.allSettled([loadKind(source, "movie"), loadKind(source, "series")]);
  const loaded = succeeded(kinds);
  if (loaded.length === 0) throw failureOf(kinds);
  // A kind that failed altogether counts as one failed page: with films lost and two later pages
  // of series missing, `failedPages` is 1 + 2 = 3.
  return {
    titles: uniqueTitles(loaded.flatMap((kind) => kind.titles)),
    failedPages: loaded.reduce((count, kind) => count + kind.failedPages, kinds.length - loaded.length),
    capped: loaded.some((kind) => kind.capped),
  };
};

const loadKind = async (source: Library, kind: TitleKind): Promise<AnimeCatalog> => {
  const read = (start: number) => source.getLibraryPage(kind, { sort: "az", anime: "only", start, limit: PAGE });
  // Read alone and without a catch, because the other pages are planned from its total and length.
  // If it fails, the whole kind fails.
  const first = await read(0);
  const count = Math.min(first.total, ANIME_CATALOG_CAP);
  const starts: number[] = [];
  // A server may answer shorter pages than asked for.
  const step = first.items.length;
  // With a total of 450 and 200 items on the first page, the starts are 200 and 400. An empty
  // first page makes `step` 0, and without the check on it the loop would never end.
  for (let start = step; step > 0 && start < count; start += step) starts.push(start);
  const pages = await Promise.allSettled(starts.map(read));
  const loaded = succeeded(pages);
  return {
    titles: [first, ...loaded].flatMap((page) => page.items),
    failedPages: pages.length - loaded.length,
    capped: first.total > ANIME_CATALOG_CAP,
  };
};

const QUICK_PAGES: readonly (readonly [TitleKind, LibrarySort])[] = [
  ["movie", "rating"],
  ["movie", "year"],
  ["series", "rating"],
  ["series", "year"],
  ["movie", "added"],
  ["series", "added"],
];

/** Enough for the first rows, while the whole catalogue is still on its way. Fails only when nothing could be read. */
export const loadAnimeQuick = async (source: Library): Promise<AnimeQuick> => {
  const results = await Promise.allSettled(
    QUICK_PAGES.map(async ([kind, sort]) => {
      const page = await source.getLibraryPage(kind, { sort, anime: "only", start: 0, limit: ANIME_ROW });
      return { kind, sort, page };
    }),
  );
  const pages = succeeded(results);
  if (pages.length === 0) throw failureOf(results);
  const itemsOf = (list: { page: LibraryPage }[]) => list.flatMap(({ page }) => page.items);
  // The requests of a kind differ only in their sort, so the first page that arrived gives the
  // total. It is 0 when all three of them failed.
  const totalOf = (kind: TitleKind) => pages.find((page) => page.kind === kind)?.page.total ?? 0;
  return {
    pool: uniqueTitles(itemsOf(pages)),
    added: recentlyAdded(itemsOf(pages.filter(({ sort }) => sort === "added"))),
    movieTotal: totalOf("movie"),
    showTotal: totalOf("series"),
  };
};

const succeeded = <Value>(results: PromiseSettledResult<Value>[]) =>
  results.flatMap((result) => (result.status === "fulfilled" ? [result.value] : []));

const failureOf = (results: PromiseSettledResult<unknown>[]) => {
  const failure = results.find((result) => result.status === "rejected");
  // A rejection can carry any value, so whatever isn't an Error is replaced by one with a general
  // message.
  return failure?.reason instanceof Error ? failure.reason : new Error("Couldn't load anime.");
};
