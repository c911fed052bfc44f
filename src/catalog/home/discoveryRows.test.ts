/*
 * Checks how the plugin's catalogues fill a row, and what the plugin is told about rows and
 * catalogues. Both work on plain data, without a server.
 */
import { expect, test } from "vitest";
import { film } from "../testing/items";
import { discoveryItemsFor, discoveryRequest } from "./discoveryRows";

const found = (rows: Record<string, string[]>) =>
  new Map(Object.entries(rows).map(([name, ids]) => [name, ids.map((id) => film(id))]));

// In the first case the turns give a and 1, then b and 2, then c alone, as the shows have run out.
// An empty first choice passes the row on to the next, and a row without catalogues stays empty.
test.each<[string, Record<string, string[]>, string]>([
  ["trending", { trendingMovies: ["a", "b", "c"], trendingShows: ["1", "2"] }, "a 1 b 2 c"],
  ["trending", { trendingShows: ["1", "2"] }, "1 2"],
  ["top10movies", { top10Movies: ["a"], popularMovies: ["b"] }, "a"],
  ["top10movies", { top10Movies: [], popularMovies: ["b"] }, "b"],
  ["latesthbo", { latestHboShows: ["a"] }, "a"],
  ["mylist", { trendingMovies: ["a"] }, ""],
])("%s is filled from the plugin's catalogues (%#)", (rowId, rows, ids) => {
  const items = discoveryItemsFor(rowId, found(rows));
  expect(items.map(({ Id }) => Id).join(" ")).toBe(ids);
});

test("the plugin hears which rows are wanted and which catalogues were chosen, and no keys of other services", () => {
  const prefs = {
    externalDiscoveryLatestHboShowsCatalog: "list-7",
    externalDiscoveryEnabled: "false",
    tmdbApiKey: "k",
  };
  const rows = [
    { id: "mylist", label: "", enabled: true },
    { id: "latesthbo", label: "", enabled: true },
    { id: "trending", label: "", enabled: false },
  ];
  const request = discoveryRequest(prefs, rows);
  // My List has no catalogues and is dropped, while a disabled row is still sent, marked as such.
  expect(request.homeRows).toEqual([
    { id: "latestHboShows", enabled: true },
    { id: "trendingNow", enabled: false },
  ]);
  expect(request.prefs).toMatchObject({
    externalDiscoveryEnabled: true,
    externalDiscoveryLatestHboShowsCatalog: "list-7",
    externalDiscoveryTop10MoviesCatalog: "",
  });
  // The enabled flag, ten catalogues of the general rows and one for each platform row, so a new
  // platform row changes this number.
  expect(Object.keys(request.prefs)).toHaveLength(19);
  expect(request.prefs).not.toHaveProperty("tmdbApiKey");
});
