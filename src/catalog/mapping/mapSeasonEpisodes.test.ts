import { expect, test } from "vitest";
import { episode, namedPictures } from "../testing/items";
import { mapSeasonEpisodes } from "./mapSeasonEpisodes";

const listed = (...items: [library: string, number: number, name: string][]) =>
  mapSeasonEpisodes(
    items.map(([library, number, Name]) => episode("show", 1, number, { Id: Name, SeriesId: library, Name })),
    namedPictures,
  ).map(({ id, otherIds = [] }) => [id, ...otherIds].join(" = "));

test("an episode that another library has in another language stands once", () => {
  const both = listed(["en", 1, "Harbour"], ["de", 1, "Hafen"], ["en", 2, "Storm"], ["de", 2, "Sturm"]);
  expect(both).toEqual(["Harbour = Hafen", "Storm = Sturm"]);
});

test("two episodes of one library that share a number are two", () => {
  expect(listed(["en", 1, "Harbour"], ["en", 1, "Harbour, part 2"])).toEqual(["Harbour", "Harbour, part 2"]);
});
