import type { JellyfinItem } from "../../jellyfin/items";
import type { HomeRowSetting } from "../../source/contract/settings";
import { HOME_ROWS, PLATFORM_ROWS } from "../../source/homeRows";
import type { AppPrefs } from "../../source/preferenceDocuments";

/** What the companion plugin has found, by the names of its catalogues. */
export type DiscoveredRows = ReadonlyMap<string, readonly JellyfinItem[]>;

/**
 * The catalogues of each row that the plugin has something for. The first choice that holds anything fills the row, with
 * all of its catalogues by turns.
 */
const choicesOf = new Map<string, readonly (readonly string[])[]>([
  ["trending", [["trendingMovies", "trendingShows"]]],
  ["top10movies", [["top10Movies"], ["popularMovies"]]],
  ["top10shows", [["top10Shows"], ["popularShows"]]],
  ["latestmovies", [["latestMovies"]]],
  ["latestshows", [["latestShows"]]],
  ["topratedmovies", [["topRatedMovies"]]],
  ["topratedshows", [["topRatedShows"]]],
  ...PLATFORM_ROWS.map(({ id, legacyId }) => [id, [[legacyId]]] satisfies [string, string[][]]),
]);

const catalogs = [...choicesOf.values()].flat(2);

/** Where each catalogue is taken from, as in "externalDiscoveryTop10MoviesCatalog". Without a choice the plugin decides. */
const catalogPrefs = catalogs.map((name) => `externalDiscovery${name.charAt(0).toUpperCase()}${name.slice(1)}Catalog`);

export const discoveryRequest = (prefs: AppPrefs, rows: readonly HomeRowSetting[]) => ({
  prefs: {
    externalDiscoveryEnabled: true,
    ...Object.fromEntries(catalogPrefs.map((name) => [name, prefs[name] ?? ""])),
  },
  homeRows: rows.flatMap(({ id, enabled }) => {
    const row = choicesOf.has(id) && HOME_ROWS.find((known) => known.id === id);
    return row ? [{ id: row.legacyId, enabled }] : [];
  }),
});

export const discoveryItemsFor = (rowId: string, rows: DiscoveredRows): JellyfinItem[] => {
  for (const names of choicesOf.get(rowId) ?? []) {
    const items = byTurns(names.map((name) => rows.get(name) ?? []));
    if (items.length > 0) return items;
  }
  return [];
};

/** The first of each list, then the second of each, and so on. */
const byTurns = <Entry>(lists: readonly (readonly Entry[])[]): Entry[] => {
  const turns = Math.max(...lists.map(({ length }) => length));
  return Array.from({ length: turns }, (_, turn) => lists.flatMap((list) => list.slice(turn, turn + 1))).flat();
};
