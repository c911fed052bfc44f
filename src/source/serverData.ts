import type { JellyfinItem, JellyfinMediaSource } from "../jellyfin/items";
import type { PluginInsights } from "../jellyfin/plugin/replies";
import type { Home } from "./contract/home";
import type { Settings } from "./contract/settings";
import type { Episode, Title, Trailer } from "./contract/titles";

/** The lists that a home page is made from. */
export type HomeLists = Record<
  "resume" | "nextUp" | "favorites" | "latestMovies" | "latestShows" | "topMovies" | "topShows",
  JellyfinItem[]
>;

/** Ratings and reviews from outside, as the companion plugin collects them. */
export type TitleInsights = Required<PluginInsights>;

/** Films and series of the libraries that hold nothing but anime. */
export type AnimeLibrary = { libraries: string[]; ids: Set<string> };

/** The versions of an item that are known so far; `complete` once the server has looked everywhere. */
export type SourceList = {
  itemId: string;
  sources: JellyfinMediaSource[];
  playSessionId?: string;
  complete: boolean;
};

/** Preferences that other clients of the server share: keys to texts. */
export type AppPrefs = Record<string, string>;

/** What has been read for the signed-in user. A pending value is a read that later callers join. */
export type ServerData = {
  titles: Map<string, Title>;
  /** Titles whose details were read, and until when these are taken to be true. */
  fullTitles: Map<string, number>;
  /** Titles that were played since they were read, and when. */
  playedTitles: Map<string, number>;
  inflightTitles: Map<string, Promise<Title>>;
  failedQuickTitles: Set<string>;
  completeTitles: Map<string, Promise<Title>>;
  /** From the id asked for, an episode's maybe, to the title it belongs to. */
  titleAliases: Map<string, string>;
  detailItems: Map<string, JellyfinItem>;
  insightsTasks: Map<string, Promise<TitleInsights | null>>;
  trailerCache: Map<string, Promise<Trailer[]>>;
  inflightEpisodes: Map<string, Promise<Episode[]>>;
  /** Episodes that came along with a title's page, by season, handed out once. */
  pageEpisodes: Map<string, Episode[]>;

  homeRaw: { userId: string; at: number; lists: Promise<HomeLists> } | null;
  homeTask: Promise<Home> | null;
  lastHome: Home | null;
  becauseCache: Map<string, JellyfinItem[]>;
  /** Titles that have no overview on the server either. */
  withoutOverview: Set<string>;
  discovery: { userId: string; at: number; rows: Map<string, JellyfinItem[]> } | null;

  excludedLists: Map<string, { at: number; ids: Promise<string[]> }>;
  animeLibraryCache: { userId: string; at: number; task: Promise<AnimeLibrary> } | null;

  sourcesCache: Map<string, SourceList>;
  fullSources: Map<string, Promise<unknown>>;
  placeholderVersions: Map<string, number>;
  prefetching: Set<string>;
  guessedVersions: Set<string>;
  frameUrls: Map<string, { url: string; expiresAt: number }>;

  settingsCache: Settings | null;
  appPrefs: AppPrefs | null;
};

export const createServerData = (): ServerData => ({
  titles: new Map(),
  fullTitles: new Map(),
  playedTitles: new Map(),
  inflightTitles: new Map(),
  failedQuickTitles: new Set(),
  completeTitles: new Map(),
  titleAliases: new Map(),
  detailItems: new Map(),
  insightsTasks: new Map(),
  trailerCache: new Map(),
  inflightEpisodes: new Map(),
  pageEpisodes: new Map(),
  homeRaw: null,
  homeTask: null,
  lastHome: null,
  becauseCache: new Map(),
  withoutOverview: new Set(),
  discovery: null,
  excludedLists: new Map(),
  animeLibraryCache: null,
  sourcesCache: new Map(),
  fullSources: new Map(),
  placeholderVersions: new Map(),
  prefetching: new Set(),
  guessedVersions: new Set(),
  frameUrls: new Map(),
  settingsCache: null,
  appPrefs: null,
});

/** Empties it in place: groups hold on to its maps. */
export const clearServerData = (data: ServerData) => {
  for (const [name, empty] of Object.entries(createServerData())) {
    const held = data[name as keyof ServerData];
    if (held instanceof Map || held instanceof Set) held.clear();
    else Object.assign(data, { [name]: empty });
  }
};
