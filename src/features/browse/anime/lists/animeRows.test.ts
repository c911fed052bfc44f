import { expect, test } from "vitest";
import { series, title } from "../../../../source/testing/titles";
import { animeRows, becauseAnime, keepSlide, pickAnimeHeroes } from "./animeRows";

const ids = (titles: { id: string }[]) => titles.map(({ id }) => id).join(" ");

test("rows", () => {
  const titles = [
    title("old", { year: 1990, scores: { imdb: "9" }, addedAt: "2025-03-01T00:00:00.0000000Z" }),
    series("new", { year: 2024, scores: { imdb: "8" }, addedAt: "2025-02-01T00:00:00.0000000Z" }),
    title("unknown"),
  ];
  const rows = animeRows(titles, 2);
  expect(Object.entries(rows).map(([name, row]) => `${name}: ${ids(row)}`)).toEqual([
    "top: old new",
    "newest: new old",
    "added: old new",
    "movies: old unknown",
    "shows: new",
  ]);
});

test("only the anime among similar titles counts, and each once", () => {
  const similar = [
    title("watched", { anime: true }),
    title("known"),
    title("marked", { anime: true }),
    title("marked", { anime: true }),
    title("other"),
    title("by-genre", { genres: ["anime"] }),
  ];
  expect(ids(becauseAnime(similar, new Set(["known"]), "watched"))).toBe("known marked by-genre");
});

test("heroes need a picture", () => {
  const art = { backdrop: "art", anime: true };
  const trending = [title("a", art), title("bare", { anime: true }), title("no-anime", { backdrop: "art" })];
  expect(ids(pickAnimeHeroes(trending, [title("a", art), title("b", art), title("c", art)], new Set(), 2))).toBe("a b");
});

test.each([
  ["c", 0, "c a b"],
  ["a", 9, "b c a"],
  ["b", 1, "a b c"],
  ["gone", 0, "a b c"],
  [undefined, 0, "a b c"],
])("%s stays at place %i", (id, index, order) => {
  expect(ids(keepSlide([title("a"), title("b"), title("c")], id, index))).toBe(order);
});
