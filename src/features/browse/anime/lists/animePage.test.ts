/*
 * Checks sorting, filtering and paging of the anime list against four titles, mostly by the names
 * that come out and their order.
 */
import { expect, test } from "vitest";
import { series, title } from "../../../../source/testing/titles";
import { type AnimeQuery, animePage } from "./animePage";

/**
 * Scores are texts, so "10" has to beat "8.0" as a number. "The Zebra" ranks by its 7.1 and not by
 * its 9.9, which shows which score goes first, and "n/a" comes last.
 */
const titles = [
  title("The Zebra", { year: 2001, scores: { imdb: "7.1", tmdb: "9.9" }, genres: ["Drama"] }),
  series("Ängel", { year: 2020, scores: { tmdb: "8.0" }, genres: ["Action"] }),
  title("a Café in Spring", { scores: { imdb: "10" }, genres: ["action", "Drama"] }),
  series("Moon", { year: 2020, scores: { imdb: "n/a" } }),
];

/**
 * The limit of 10 exceeds the four titles, so paging can't hide a match.
 */
const found = (query: Partial<AnimeQuery>) =>
  animePage(titles, { start: 0, limit: 10, ...query }).items.map(({ name }) => name);

test.each([
  ["by name, without articles", {}, ["Ängel", "a Café in Spring", "Moon", "The Zebra"]],
  ["by score, as numbers", { sort: "rating" }, ["a Café in Spring", "Ängel", "The Zebra", "Moon"]],
  ["by year, then name", { sort: "year" }, ["Ängel", "Moon", "The Zebra", "a Café in Spring"]],
  ["films", { show: "movies" }, ["a Café in Spring", "The Zebra"]],
  ["series", { show: "shows" }, ["Ängel", "Moon"]],
  ["of any of the genres", { names: ["ACTION", "Opera"] }, ["Ängel", "a Café in Spring"]],
  ["with all the words, in any order", { search: "  spring cafe " }, ["a Café in Spring"]],
  ["not with some of the words", { search: "spring moon" }, []],
] as [string, Partial<AnimeQuery>, string[]][])("%s", (_, query, names) => {
  expect(found(query)).toEqual(names);
});

test("a page knows how many titles there are", () => {
  // Only one title is left from position 3 on, but the total still counts all four.
  expect(animePage(titles, { start: 3, limit: 2 })).toMatchObject({ items: [{ name: "The Zebra" }], total: 4 });
});
