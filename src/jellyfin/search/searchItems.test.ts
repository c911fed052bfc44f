/*
 * Checks how finds are recognised as duplicates, how they are cut to types and number, and how a
 * hint becomes an item. The functions under test are pure, so plain objects are enough and no
 * client or server is stubbed. The table of duplicates varies one trait at a time against the same
 * known items, which shows for each key what makes it match and what doesn't.
 */
import { expect, test } from "vitest";
import type { JellyfinItem } from "../items";
import { mergeSearchItems } from "./mergeSearchItems";
import { searchHintItems } from "./searchHints";

const film: JellyfinItem = {
  Id: "1",
  Type: "Movie",
  Name: "The Thing",
  ProductionYear: 1982,
  RunTimeTicks: 65_400_000_000,
};

/**
 * Differs from `film` in id, case, spacing and by 50,000,000 ticks, or five seconds, of length.
 * Both lengths round to 109 minutes, so only the key of name, year and length matches.
 */
const namesake = { ...film, Id: "2", Name: " the  THING", RunTimeTicks: 65_450_000_000 };

test.each<[string, JellyfinItem, boolean]>([
  ["the same id in capitals", { Id: "1" }, true],
  ["the same name, year and rounded length", namesake, true],
  ["the same name of another type", { ...namesake, Type: "Series" }, false],
  ["the same name of another year", { ...namesake, ProductionYear: 2011 }, false],
  ["the same provider ids in another order", { Id: "3", Type: "Movie", ProviderIds: { Tmdb: "9", Imdb: "TT1" } }, true],
  ["some of the provider ids", { Id: "3", Type: "Movie", ProviderIds: { Tmdb: "9" } }, false],
  ["no provider ids, like others", { Id: "3", Type: "Movie", ProviderIds: { Tmdb: "" } }, false],
])("a find with %s counts twice: %s", (_, other, isDuplicate) => {
  // These two don't match each other, so a total of 2 means the other find was dropped and 3 that
  // it was added. The second has an empty set of provider ids, to show that having none isn't
  // something in common.
  const known = [
    { ...film, ProviderIds: { Imdb: "tt1", Tmdb: "9" } },
    { Id: "4", Type: "Movie", ProviderIds: {} },
  ];
  expect(mergeSearchItems({}, known, [other]).TotalRecordCount).toBe(isDuplicate ? 2 : 3);
});

// The space before "Series" in the list must not matter. "Episode" isn't wanted, and it doesn't
// use up the limit either.
test("finds are cut to the wanted types and number", () => {
  const items = ["Movie", "Episode", "Person", "Series"].map((Type) => ({ Id: Type, Type }));
  const ids = (limit: number) =>
    mergeSearchItems({ includeItemTypes: "Movie, Series,Person", limit }, items, []).Items.map((item) => item.Id);
  expect(ids(10)).toEqual(["Movie", "Person", "Series"]);
  expect(ids(0)).toEqual(["Movie"]);
});

// "A" and "a" are one id, and the first hint stays, so the name comes out as "Untitled" rather
// than "Named twice". The hint without an id yields nothing.
test("a hint without its item is still found", () => {
  const hints = {
    SearchHints: [
      { Id: "A", Type: "Episode", Series: "Dark", ThumbImageTag: "t", BackdropImageItemId: "s", BackdropImageTag: "b" },
      { ItemId: "a", Type: "Episode", Name: "Named twice" },
      { Name: "Without an id" },
    ],
  };
  expect(searchHintItems({}, hints, [])).toMatchObject([
    {
      Id: "A",
      Name: "Untitled",
      SeriesName: "Dark",
      ImageTags: { Thumb: "t" },
      ParentBackdropItemId: "s",
      BackdropImageTags: ["b"],
    },
  ]);
});
