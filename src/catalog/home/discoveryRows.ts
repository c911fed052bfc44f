import type { JellyfinItem } from "../../jellyfin/items";
import type { HomeRowSetting } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";

/** What the companion plugin has found, by the names of its catalogues. */
export type DiscoveredRows = ReadonlyMap<string, readonly JellyfinItem[]>;

/** Rows that only the companion plugin can fill. */
export const PLATFORM_ROWS = [
  { id: "latestnetflix", title: "Latest on Netflix", catalog: "latestNetflixShows" },
  { id: "latesthulu", title: "Latest on Hulu", catalog: "latestHuluShows" },
  { id: "latesthbo", title: "Latest on Max", catalog: "latestHboShows" },
  { id: "latestparamount", title: "Latest on Paramount+", catalog: "latestParamountShows" },
  { id: "latestdisney", title: "Latest on Disney+", catalog: "latestDisneyShows" },
  { id: "latestapple", title: "Latest on Apple TV+", catalog: "latestAppleShows" },
  { id: "latestcrunchyroll", title: "Latest on Crunchyroll", catalog: "latestCrunchyrollShows" },
  { id: "latestprime", title: "Latest on Prime Video", catalog: "latestPrimeShows" },
] as const;

type DiscoveryRow = {
  /** The plugin's name of the row. */
  legacyId: string;
  /** The first choice that holds anything fills the row, with all of its catalogues by turns. */
  choices: readonly (readonly string[])[];
};

const discoveryRows = new Map<string, DiscoveryRow>([
  ["trending", { legacyId: "trendingNow", choices: [["trendingMovies", "trendingShows"]] }],
  ["top10movies", { legacyId: "top10Movies", choices: [["top10Movies"], ["popularMovies"]] }],
  ["top10shows", { legacyId: "top10Shows", choices: [["top10Shows"], ["popularShows"]] }],
  ["latestmovies", { legacyId: "latestMovies", choices: [["latestMovies"]] }],
  ["latestshows", { legacyId: "latestShows", choices: [["latestShows"]] }],
  ["topratedmovies", { legacyId: "topRatedMovies", choices: [["topRatedMovies"]] }],
  ["topratedshows", { legacyId: "topRatedShows", choices: [["topRatedShows"]] }],
  ...PLATFORM_ROWS.map(
    ({ id, catalog }) => [id, { legacyId: catalog, choices: [[catalog]] }] satisfies [string, DiscoveryRow],
  ),
]);

const catalogs = [...discoveryRows.values()].flatMap(({ choices }) => choices.flat());

/** Where each catalogue is taken from, as in "externalDiscoveryTop10MoviesCatalog". Without a choice the plugin decides. */
const catalogPrefs = catalogs.map((name) => `externalDiscovery${name.charAt(0).toUpperCase()}${name.slice(1)}Catalog`);

export const discoveryRequest = (prefs: AppPrefs, rows: readonly HomeRowSetting[]) => ({
  prefs: {
    externalDiscoveryEnabled: true,
    ...Object.fromEntries(catalogPrefs.map((name) => [name, prefs[name] ?? ""])),
  },
  homeRows: rows.flatMap(({ id, enabled }) => {
    const row = discoveryRows.get(id);
    return row ? [{ id: row.legacyId, enabled }] : [];
  }),
});

export const discoveryItemsFor = (rowId: string, rows: DiscoveredRows): JellyfinItem[] => {
  for (const names of discoveryRows.get(rowId)?.choices ?? []) {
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
