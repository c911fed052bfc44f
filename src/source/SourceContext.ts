import type { FeatureGates } from "../jellyfin/capabilities/featureGates";
import type { JellyfinItem } from "../jellyfin/items";
import type { JellyfinClient } from "../jellyfin/JellyfinClient";
import type { ItemsQuery } from "../jellyfin/library/ItemsQuery";
import type { Features } from "./contract/features";
import type { QueryStore, Source } from "./contract/Source";
import type { Title } from "./contract/titles";
import type { ServerData } from "./serverData";

type SignedIn = { serverUrl: string; token: string; userId: string };

/** When a read began, and for whom. Made before the request, handed in with its result. */
export type ReadStart = { readonly at: number; readonly generation: number };

type SourceListener = (topics: readonly string[]) => void;

/** What every group of operations shares. */
export type SourceContext = ServerData & {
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
  emit(...topics: string[]): void;

  startRead(): ReadStart;
  /** False once the user or the server changed: the result belongs to nobody here. */
  isCurrent(read: ReadStart): boolean;
  /** Throws an AbortError in that case. */
  assertCurrent(read: ReadStart): void;

  /** Merges a title that came with a list into what is known of it, and answers the result. */
  remember(title: Title, read: ReadStart): Title;
  /** The same for a series known from one of its episodes: it adds the place in the series, and no more. */
  rememberSeriesOf(stub: Title, read: ReadStart): Title;
  /** Whether all that a title's page shows is known, as it is now. */
  isFull(titleId: string): boolean;
  /** Puts a title in the place of the held one. */
  replaceTitle(title: Title, read: ReadStart): Title;
  /** Lays what the user changed since `read` began over what the server said then. */
  withEdits(title: Title, read: ReadStart): Title;
  /** Notes a change that the server has taken. A field that is undefined is removed. `read` began before the change. */
  noteEdit(titleId: string, patch: Partial<Title>, read: ReadStart): void;
  /** The server has another place for the title now than what is held says. */
  notePlayed(titleId: string): void;

  /** The items asked for, or none when the read fails. */
  getItemsSafe(query: ItemsQuery): Promise<JellyfinItem[]>;

  clearServerData(): void;
  /** For another user or server: no running read stores its result any more, and everything read is forgotten. */
  forgetServerData(): void;
  /** For groups that keep data of their own. */
  onForget(forget: () => void): void;

  /** Small documents of the page; there are none where there is no page. */
  readJson(key: string): unknown;
  writeJson(key: string, value: unknown): void;
};
