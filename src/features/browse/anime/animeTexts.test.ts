/*
 * Checks the wording of the grid's count and of the note for no matches, with and without a genre
 * or a search.
 */
import { expect, test } from "vitest";
import { gridCount, noMatch } from "./animeTexts";

// One title is singular only when the count is exact; "1+" may mean more and takes the plural.
test.each([
  [{ total: 1204, capped: false, genre: "Comedy", search: "the sea" }, "1,204 titles · Comedy · “the sea”"],
  [{ total: 1, capped: false, search: "" }, "1 title"],
  [{ total: 1, capped: true, search: "" }, "1+ titles"],
])("%j reads %s", (count, text) => {
  expect(gridCount(count)).toBe(text);
});

test.each([
  [{ genre: "Comedy", search: "" }, "No comedy anime in the library yet."],
  [{ search: "sea" }, "No anime match “sea”."],
  [{ genre: "Comedy", search: "sea" }, "No anime match “sea” in Comedy."],
])("%j without a match reads %s", (what, text) => {
  expect(noMatch(what)).toBe(text);
});
