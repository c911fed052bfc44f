/*
 * Runs `isAnimeItem` through a table of its signs, one at a time where it can, and of near misses
 * that must stay false.
 */
import { expect, test } from "vitest";
import { isAnimeItem } from "./isAnimeItem";

// Each row holds a name, the arguments in order and the expected answer. The two Japanese rows
// split place from language: " Japan " counts despite "en", and "ja" despite France.
test.each([
  ["the genre in any case", [["ANIME"]], true],
  ["an item of an anime library", [[], {}, true], true],
  ["an id in an anime database", [["Drama"], { AniList: "21" }], true],
  ["an empty id", [["Drama"], { AniList: "" }], false],
  [
    "animation from Japan",
    [["Animation"], {}, false, { ProductionLocations: [" Japan "], OriginalLanguage: "en" }],
    true,
  ],
  [
    "animation in Japanese",
    [["animation"], {}, false, { ProductionLocations: ["France"], OriginalLanguage: "ja" }],
    true,
  ],
  [
    "a show of which only its keywords tell",
    [["Animation"], { Tmdb: "1" }, false, { Tags: ["school", "anime"] }],
    true,
  ],
  ["animation from elsewhere", [["Animation"], {}, false, { ProductionLocations: ["France"] }], false],
  ["a live film from Japan", [["Drama"], {}, false, { ProductionLocations: ["Japan"] }], false],
  ["nothing known", [undefined, null], false],
] as [string, Parameters<typeof isAnimeItem>, boolean][])("%s", (_, item, anime) => {
  expect(isAnimeItem(...item)).toBe(anime);
});
