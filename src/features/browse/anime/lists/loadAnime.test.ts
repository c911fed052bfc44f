import { describe, expect, test, vi } from "vitest";
import type { LibraryOperations } from "../../../../source/contract/library";
import type { TitleKind } from "../../../../source/contract/titles";
import { animeEpisode, series, title } from "../../../../source/testing/titles";
import { loadAnimeContinue, loadAnimeSeason } from "../animeQueries";
import { loadAnimeCatalog } from "./loadAnimeCatalog";
import { loadAnimeQuick } from "./loadAnimeQuick";

type GetLibraryPage = LibraryOperations["getLibraryPage"];

/** A library with so many anime titles, of which a page holds at most so many. */
const library = (totals: Record<TitleKind, number>, pageSize = 200) =>
  vi.fn<GetLibraryPage>(async (kind, { start, limit }) => {
    const count = Math.max(Math.min(limit, pageSize, totals[kind] - start), 0);
    return {
      items: Array.from({ length: count }, (_, index) => title(`${kind}-${start + index}`, { kind })),
      total: totals[kind],
    };
  });

const failing = (getLibraryPage: GetLibraryPage, fails: (...call: Parameters<GetLibraryPage>) => boolean) =>
  vi.fn<GetLibraryPage>(async (...call) => {
    if (fails(...call)) throw new Error(`no ${call[0]} at ${call[1].start}`);
    return getLibraryPage(...call);
  });

describe("the whole catalogue", () => {
  test("is read in steps of what the first page held", async () => {
    const getLibraryPage = library({ movie: 450, series: 0 }, 100);
    const { titles } = await loadAnimeCatalog({ getLibraryPage });
    const starts = getLibraryPage.mock.calls.flatMap(([kind, { start }]) => (kind === "movie" ? [start] : []));
    expect(starts).toEqual([0, 100, 200, 300, 400]);
    expect(titles).toHaveLength(450);
  });

  test("has a limit", async () => {
    const catalog = await loadAnimeCatalog({ getLibraryPage: library({ movie: 10, series: 2500 }) });
    expect(catalog).toMatchObject({ capped: true, failedPages: 0 });
    expect(catalog.titles).toHaveLength(2010);
  });

  test("counts failed pages and keeps the others", async () => {
    const getLibraryPage = failing(
      library({ movie: 500, series: 5 }),
      (kind, { start }) => kind === "series" || start === 200,
    );
    const { titles, failedPages } = await loadAnimeCatalog({ getLibraryPage });
    expect(titles).toHaveLength(300);
    expect(failedPages).toBe(2);
  });

  test("fails when nothing could be read", async () => {
    const getLibraryPage = failing(library({ movie: 1, series: 1 }), () => true);
    await expect(loadAnimeCatalog({ getLibraryPage })).rejects.toThrow("no movie at 0");
    await expect(loadAnimeCatalog({ getLibraryPage: () => Promise.reject("no") })).rejects.toThrow(
      "Couldn't load anime.",
    );
  });
});

describe("the quick load", () => {
  test("holds each title once and the server's totals", async () => {
    const getLibraryPage = library({ movie: 30, series: 3 });
    const quick = await loadAnimeQuick({ getLibraryPage });
    expect(quick.pool).toHaveLength(27);
    expect(quick).toMatchObject({ movieTotal: 30, showTotal: 3 });
    expect(quick.added).toHaveLength(24);
  });

  test("makes do with the pages that arrive", async () => {
    const getLibraryPage = failing(
      library({ movie: 2, series: 3 }),
      (kind, { sort }) => kind === "series" || sort === "rating",
    );
    expect(await loadAnimeQuick({ getLibraryPage })).toMatchObject({ movieTotal: 2, showTotal: 0 });
    await expect(loadAnimeQuick({ getLibraryPage: failing(getLibraryPage, () => true) })).rejects.toThrow("no movie");
  });
});

test("a season's episodes come with their anime series", async () => {
  const episodes = [
    animeEpisode("anime", "2025-10-01"),
    animeEpisode("anime", "2025-10-01", 1, 0),
    animeEpisode("drama", "2025-10-01"),
    animeEpisode("specials", "2025-10-01", 1, 0),
  ];
  const getAnimeAmong = vi.fn(async () => [series("anime")]);
  const season = await loadAnimeSeason({ getAnimeEpisodes: async () => episodes, getAnimeAmong }, "", "");
  expect(getAnimeAmong).toHaveBeenCalledWith(["anime", "drama"]);
  expect(season).toEqual({ episodes: episodes.slice(0, 2), series: [series("anime")] });
});

test("the anime among what the user is in the middle of keeps its order", async () => {
  const items = ["b", "film", "a"].map((titleId) => ({ titleId }));
  const loaded = await loadAnimeContinue({
    getResume: async () => items,
    getAnimeAmong: async () => [series("a"), series("b")],
  });
  expect(loaded.map(({ item, title }) => [item.titleId, title.id])).toEqual([
    ["b", "b"],
    ["a", "a"],
  ]);
});
