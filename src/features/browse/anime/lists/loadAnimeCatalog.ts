import { succeeded } from "../../../../lib/settled";
import type { LibraryOperations } from "../../../../source/contract/library";
import type { Title, TitleKind } from "../../../../source/contract/titles";
import { uniqueTitles } from "./animeRows";
import { failureOf } from "./failureOf";

/** At most this many films, and as many series. */
const ANIME_CATALOG_CAP = 2000;
const PAGE = 200;

type AnimeCatalog = {
  titles: Title[];
  failedPages: number;
  /** Whether the server has more than was read. */
  capped: boolean;
};

type Library = Pick<LibraryOperations, "getLibraryPage">;

/** All anime of the server. Fails only when neither films nor series could be read. */
export const loadAnimeCatalog = async (source: Library): Promise<AnimeCatalog> => {
  const kinds = await Promise.allSettled([loadKind(source, "movie"), loadKind(source, "series")]);
  const loaded = succeeded(kinds);
  if (loaded.length === 0) throw failureOf(kinds);
  return {
    titles: uniqueTitles(loaded.flatMap((kind) => kind.titles)),
    failedPages: loaded.reduce((count, kind) => count + kind.failedPages, kinds.length - loaded.length),
    capped: loaded.some((kind) => kind.capped),
  };
};

const loadKind = async (source: Library, kind: TitleKind): Promise<AnimeCatalog> => {
  const read = (start: number) => source.getLibraryPage(kind, { sort: "az", anime: "only", start, limit: PAGE });
  const first = await read(0);
  const count = Math.min(first.total, ANIME_CATALOG_CAP);
  const starts: number[] = [];
  // A server may answer shorter pages than asked for.
  const step = first.items.length;
  for (let start = step; step > 0 && start < count; start += step) starts.push(start);
  const pages = await Promise.allSettled(starts.map(read));
  const loaded = succeeded(pages);
  return {
    titles: [first, ...loaded].flatMap((page) => page.items),
    failedPages: pages.length - loaded.length,
    capped: first.total > ANIME_CATALOG_CAP,
  };
};
