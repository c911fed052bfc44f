/*
 * Tests search, paging and person pages against the demo's own catalogue, so the expected names
 * depend on its titles, scores and dates.
 */
import { beforeEach, expect, test } from "vitest";
import type { LibraryPageOptions, SearchScope } from "../../source/contract/library";
import { openDemo } from "../testing/openDemo";

beforeEach(() => localStorage.clear());

const names = (list: readonly { name: string }[]) => list.map(({ name }) => name);

// Each row holds the query, the scope, titles that must be among those found, and the exact
// people.
test.each<[string, SearchScope, string[], string[]]>([
  ["  ", "all", [], []],
  ["EMBER", "all", ["Emberline"], []],
  ["thriller", "movies", ["Dry River", "Saltmarsh"], []],
  ["thrill", "all", [], []], // a genre counts as a whole
  ["vollan", "all", ["Northlight", "Northlight: Meridian"], ["Saskia Vollan"]],
  ["vollan", "people", [], ["Saskia Vollan"]],
  ["vollan", "shows", [], []],
])("a search for %j among %s", async (query, scope, titles, people) => {
  const found = await openDemo().search(query, scope);
  // The query comes back as it was typed, blanks and all, though the search itself trims it.
  expect(found.query).toBe(query);
  expect(names(found.titles)).toEqual(expect.arrayContaining(titles));
  // `arrayContaining` accepts anything when it expects nothing, so this also checks that no titles
  // were found where none are listed.
  expect([titles.length === 0, names(found.people)]).toEqual([found.titles.length === 0, people]);
  expect(found.topPerson?.name).toBe(people[0]);
});

test("the library pages through what is asked for, in each order", async () => {
  const source = openDemo();
  const page = async (options: Partial<LibraryPageOptions>) =>
    source.getLibraryPage("movie", { sort: "az", start: 0, limit: 3, ...options });
  // The limit is meant to take in every movie, so that this page can stand for the full order
  // below.
  const all = await page({ limit: 100 });
  expect(names(all.items)).toEqual(names(await source.getLibrary("movie")));
  // Start 1 with the default limit of 3 covers places 1 to 3, hence `slice(1, 4)`.
  expect(names((await page({ start: 1 })).items)).toEqual(names(all.items.slice(1, 4)));
  expect(await page({ start: all.total + 5 })).toEqual({ items: [], total: all.total });

  const [newest, best] = [await page({ sort: "year" }), await page({ sort: "rating" })];
  expect([newest.items[0]?.name, best.items[0]?.name]).toEqual(["Northlight: Thaw", "Cold Spring"]);
  expect(names((await page({ sort: "added" })).items.slice(0, 2))).toEqual(["Cloud Farm", "The Papermoon Thief"]);

  const [anime, others] = [await page({ anime: "only" }), await page({ anime: "exclude" })];
  // The two filters must split the movies with no overlap and no gap.
  expect(anime.total + others.total).toBe(all.total);
  // Genre names match whatever their case, so this finds the same titles as the anime filter.
  expect((await page({ genres: ["ANIME"] })).total).toBe(anime.total);
});

test("a person's page counts their titles", async () => {
  const source = openDemo();
  const { person, titles } = await source.getPerson("vollan");
  expect(person.overview).toBe("Saskia Vollan appears in 2 titles in your library.");
  expect(names(titles)).toEqual(["Northlight", "Northlight: Meridian"]);
  await expect(source.getPerson("nobody")).rejects.toThrow("Unknown person nobody");
});
