import { succeeded } from "../../../../lib/settled";
import type { LibraryOperations, LibraryPage, LibrarySort } from "../../../../source/contract/library";
import type { Title, TitleKind } from "../../../../source/contract/titles";
import { ANIME_ROW, recentlyAdded, uniqueTitles } from "./animeRows";
import { failureOf } from "./failureOf";

type AnimeQuick = { pool: Title[]; added: Title[]; movieTotal: number; showTotal: number };

const QUICK_PAGES: readonly (readonly [TitleKind, LibrarySort])[] = [
  ["movie", "rating"],
  ["movie", "year"],
  ["series", "rating"],
  ["series", "year"],
  ["movie", "added"],
  ["series", "added"],
];

/** Enough for the first rows, while the whole catalogue is still on its way. Fails only when nothing could be read. */
export const loadAnimeQuick = async (source: Pick<LibraryOperations, "getLibraryPage">): Promise<AnimeQuick> => {
  const results = await Promise.allSettled(
    QUICK_PAGES.map(async ([kind, sort]) => {
      const page = await source.getLibraryPage(kind, { sort, anime: "only", start: 0, limit: ANIME_ROW });
      return { kind, sort, page };
    }),
  );
  const pages = succeeded(results);
  if (pages.length === 0) throw failureOf(results);
  const itemsOf = (list: { page: LibraryPage }[]) => list.flatMap(({ page }) => page.items);
  const totalOf = (kind: TitleKind) => pages.find((page) => page.kind === kind)?.page.total ?? 0;
  return {
    pool: uniqueTitles(itemsOf(pages)),
    added: recentlyAdded(itemsOf(pages.filter(({ sort }) => sort === "added"))),
    movieTotal: totalOf("movie"),
    showTotal: totalOf("series"),
  };
};
