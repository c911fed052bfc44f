import type { FeatureGates } from "../jellyfin/capabilities/featureGates";
import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../jellyfin/items";
import type { ItemsQuery } from "../jellyfin/library/ItemsQuery";
import type { KeyValueStorage } from "../platform/storage/types";
import type { Features } from "./contract/features";
import type { QueryStore, Source } from "./contract/Source";
import type { Episode, Title } from "./contract/titles";
import type { Topic } from "./contract/topics";
import type { Caches } from "./createCaches";

type SignedIn = { serverUrl: string; token: string; userId: string };

/** When a read began, and for whom. Made before the request, handed in with its result. */
export type ReadStart = { readonly at: number; readonly generation: number };

type SourceListener = (topics: readonly Topic[]) => void;

/** What every group of operations shares. */
export type SourceContext = {
  /** The finished Source, for calls into other groups. Empty until all groups are made. */
  source: Source;
  features: Features;
  queryStore: QueryStore;

  client(): JellyfinClient;
  gates(): FeatureGates;
  isOnline(): boolean;
  /** Throws "401 Not signed in" when nobody is. */
  session(): SignedIn;
  isAdmin(): boolean;
  /** The key of the signed-in user on this server. */
  owner(): string;

  subscribe(listener: SourceListener): () => void;
  /** Tells all listeners what changed; without a topic, anything may have. */
  emit(...topics: Topic[]): void;

  /**
   * Makes a cache known that holds what was read for the signed-in user. It is emptied for another user or server, and
   * whenever something happens that is named here.
   */
  keep: Caches["keep"];
  /** Empties the caches that named what has happened. Announced topics do so by themselves. */
  expire: Caches["expire"];

  startRead(): ReadStart;
  /** False once the user or the server changed: the result belongs to nobody here. */
  isCurrent(read: ReadStart): boolean;
  /** Throws an AbortError in that case. */
  assertCurrent(read: ReadStart): void;

  /** All titles that are known, some of them only in part. */
  titles: Map<string, Title>;
  /** Merges a title that came with a list into what is known of it, and answers the result. */
  remember(title: Title, read: ReadStart): Title;
  /** The same for a series known from one of its episodes: it adds the place in the series, and no more. */
  rememberSeriesOf(stub: Title, read: ReadStart): Title;
  /** Whether all that a title's page shows is known, as it is now. */
  isFull(titleId: string): boolean;
  countAsFull(titleId: string, forMs: number): void;
  /** The title that a page shows when it is asked for this id, which may be an episode's. */
  titleIdOf(requestedId: string): string;
  noteTitleId(requestedId: string, titleId: string): void;
  /** Puts a title in the place of the held one. */
  replaceTitle(title: Title, read: ReadStart): Title;
  /** Notes a change that the server has taken. A field that is undefined is removed. `read` began before the change. */
  noteEdit(titleId: string, patch: Partial<Title>, read: ReadStart): void;
  /**
   * The same for the mark of an episode, or of all that a series has. Answers the series of which only the place is left
   * to read.
   */
  noteEpisodes(episodeOrSeriesId: string, watched: boolean): string[];
  /** Lays what the user marked since `read` began over episodes that the server listed then. */
  withMarks(seriesId: string, episodes: Episode[], read: ReadStart): Episode[];
  /** The server has another place for the title now than what is held says, by what was told of these items. */
  notePlaceChanged(titleId: string, itemIds?: readonly string[]): void;
  /** The same for films, versions and episodes that another device has played or marked. Answers their titles. */
  noteChanged(itemIds: readonly string[]): string[];
  /** Whether that happened since the title was read. */
  hasPlaceChanged(titleId: string): boolean;
  /** Tells of a read that brings many titles along. */
  expectTitles(read: Promise<unknown>): void;
  /** Settles with the reads that were told of. */
  titlesArrived(): Promise<unknown>;

  /** The items asked for, or none when the read fails. */
  getItemsSafe(query: ItemsQuery): Promise<JellyfinItem[]>;

  /** For another user or server: no running read stores its result any more, and everything read is forgotten. */
  forgetServerData(): void;

  /** Small documents of the device. A phone answers late. */
  storage: KeyValueStorage;
  /** Those of the page, at once; there are none where there is no page. */
  readJson(key: string): unknown;
  writeJson(key: string, value: unknown): void;
};
