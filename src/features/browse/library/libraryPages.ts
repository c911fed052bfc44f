import { animeModeFor } from "../../../source/anime/animeModes";
import type { LibraryPage, LibraryPageOptions } from "../../../source/contract/library";
import type { Source } from "../../../source/contract/Source";
import type { TitleKind } from "../../../source/contract/titles";
import { askQuery, peekQuery } from "../../../source/query/queriesOf";
import { query } from "../../../source/query/query";

/** Which titles of the library to list, and in which order. */
export type LibraryView = { kind: TitleKind } & Pick<LibraryPageOptions, "sort" | "genres" | "anime">;

/** The first titles are to be there soon. Of the rest, a server sends many hardly slower than few. */
export const pageSize = (start: number) => (start === 0 ? 120 : 600);

export const loadLibraryPage = (source: Source, { kind, ...options }: LibraryView, start: number) =>
  source.getLibraryPage(kind, { ...options, start, limit: pageSize(start) });

/** The first page, kept for the next visit. That of all films or all shows is there again at the next start. */
export const firstPageQuery = (view: LibraryView) => {
  const { kind, sort, genres = [], anime } = view;
  return query<LibraryPage>({
    key: `library:${kind}`,
    deps: [sort, genres, anime],
    persist: sort === "az" && genres.length === 0,
    load: (source) => loadLibraryPage(source, view, 0),
  });
};

/** Loads what the library shows first, unless it is there already. */
export const prefetchLibraryPage = async (source: Source, kind: TitleKind) => {
  const settings = await source.getSettings().catch(() => undefined);
  const first = firstPageQuery({ kind, sort: "az", anime: animeModeFor(settings) });
  if (!peekQuery(source, first)) await askQuery(source, first, () => {});
};
