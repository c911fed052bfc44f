import type { RowItem } from "./home";
import type { Person, Title, TitleKind } from "./titles";

export type LibrarySort = "az" | "added" | "year" | "rating";

export type LibraryPageOptions = {
  sort: LibrarySort;
  genres?: readonly string[];
  anime?: "only" | "exclude";
  start: number;
  limit: number;
};

export type LibraryPage = {
  items: Title[];
  total: number;
  /** Set while the total is a guess, never too low: counting takes long, and the next page waits for it. */
  counting?: true;
};

export type SearchScope = "all" | "movies" | "shows" | "people";

export type SearchResults = {
  query: string;
  titles: Title[];
  people: Person[];
  topPerson?: Person;
  /** The server has found more than it was asked to tell. */
  hasMore?: boolean;
};

export type PersonPage = { person: Person; titles: Title[] };

export type AnimeEpisode = {
  id: string;
  seriesId: string;
  seasonNumber: number;
  number: number;
  name: string;
  /** The premiere as the server gave it. */
  at: string;
  image?: string;
};

export type LibraryOperations = {
  getLibrary(kind: TitleKind): Promise<Title[]>;
  getLibraryPage(kind: TitleKind, options: LibraryPageOptions): Promise<LibraryPage>;
  getResume(): Promise<RowItem[]>;
  search(query: string, scope?: SearchScope): Promise<SearchResults>;
  getRecentSearches(): Promise<string[]>;
  getPerson(id: string): Promise<PersonPage>;
  getAnimeEpisodes(from: string, to: string): Promise<AnimeEpisode[]>;
  getAnimeAmong(ids: readonly string[]): Promise<Title[]>;
  /** Forgets what is known of the catalogue and reloads what is on screen. */
  refresh(): Promise<void>;
};
