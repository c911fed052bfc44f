/*
 * Builds the shared context that source operations work with: session data, caches, title memory,
 * stored queries and change signals. Session data is read from the store at the moment of each
 * call, so the context outlives a change of user. A read begins with `startRead`, and its answer
 * is kept in the title memory only while its generation is still the current one.
 * `forgetServerData` ends that generation. Changes of what was watched go first to the title
 * memory and then to `onWatchState`.
 */
import type { FeatureGates } from "../jellyfin/capabilities/featureGates";
import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import { createSignal } from "../lib/createSignal";
import { steadyNow } from "../lib/steadyNow";
import type { RecordDatabase } from "../platform/records/types";
import type { KeyValueStorage, PageStorage } from "../platform/storage/types";
import { ownerOf } from "../session/ownerKey";
import type { SessionData } from "../session/SessionData";
import type { Source } from "./contract/Source";
import type { Topic } from "./contract/topics";
import { createCaches } from "./createCaches";
import { createTitleMemory } from "./createTitleMemory";
import { FEATURES_KEY, featuresOwner, rememberedFeatures } from "./features";
import { createQueryStore, type QueryStoreRecord } from "./query/createQueryStore";
import type { ReadStart, SourceContext } from "./SourceContext";

type SourceContextOptions = {
  sessionStore: { getState(): SessionData };
  client: () => JellyfinClient;
  gates: () => FeatureGates;
  isOnline: () => boolean;
  storage: KeyValueStorage;
  /** Only a page has one. */
  pageStorage?: PageStorage;
  queryRecords?: RecordDatabase<QueryStoreRecord>;
  /** Hears that the server has taken a change of what the user watches, and of which items. */
  onWatchState?: (itemIds: readonly string[]) => void;
};

export const createSourceContext = ({
  sessionStore,
  client,
  gates,
  isOnline,
  storage,
  pageStorage,
  queryRecords,
  onWatchState = () => {},
}: SourceContextOptions): SourceContext => {
  const caches = createCaches();
  const changes = createSignal<readonly Topic[]>();
  // Counts how often the server's data was forgotten; a read that began under another number is
  // out of date.
  let generation = 0;

  const isCurrent = (read: ReadStart) => read.generation === generation;
  const titleMemory = createTitleMemory(caches, isCurrent);

  const owner = () => {
    const { serverUrl, userId } = sessionStore.getState();
    return ownerOf(serverUrl, userId ?? "");
  };

  // A missing key, no page storage and malformed JSON all come out as null, so a caller can't tell
  // them apart.
  const readJson = (key: string): unknown => {
    try {
      return JSON.parse(pageStorage?.getItem(key) ?? "null");
    } catch {
      return null;
    }
  };

  return {
    source: {} as Source,
    features: rememberedFeatures(readJson(FEATURES_KEY), featuresOwner(sessionStore.getState())),
    queryStore: createQueryStore({
      owner: () => (sessionStore.getState().userId ? owner() : ""),
      backend: queryRecords,
      // The channels of a large subscription.
      maxEntrySize: 2 ** 20,
    }),

    client,
    gates,
    isOnline,
    session() {
      const { serverUrl, token, userId } = sessionStore.getState();
      if (!token || !userId) throw new Error("401 Not signed in");
      return { serverUrl, token, userId };
    },
    isAdmin: () => sessionStore.getState().isAdmin,
    owner,

    subscribe: changes.listen,
    emit(...topics) {
      // Expired before the listeners hear of it, or one that reads again at once could still be
      // given the old entry.
      caches.expire(...topics);
      changes.tell(topics);
    },

    keep: caches.keep,
    expire: caches.expire,

    // To be taken before the request goes out: title memory lays an edit over an answer only if
    // the edit is no older than `at`.
    startRead: () => ({ at: steadyNow(), generation }),
    isCurrent,
    assertCurrent(read) {
      if (isCurrent(read)) return;
      throw Object.assign(new Error("Cancelled: the profile changed."), { name: "AbortError" });
    },

    ...titleMemory,
    // Stands after the spread of `titleMemory` and so replaces its method; moved above it,
    // `onWatchState` would no longer be told.
    noteEdit(titleId, ...edit) {
      titleMemory.noteEdit(titleId, ...edit);
      onWatchState([titleId]);
    },
    noteEpisodes(id, watched) {
      const changed = titleMemory.noteEpisodes(id, watched);
      // For a held series this lists its episodes as well; for an id that is no held title, such
      // as an episode's, only the id itself is passed on.
      const episodes = titleMemory.titles.get(id)?.seasons.flatMap((season) => season.episodes) ?? [];
      onWatchState([id, ...episodes.map((episode) => episode.id)]);
      return changed;
    },
    notePlaceChanged(titleId, itemIds = []) {
      titleMemory.notePlaceChanged(titleId);
      onWatchState(itemIds);
    },

    async getItemsSafe(query) {
      try {
        // The `await` has to stay inside the `try`, or a rejected request would escape the
        // `catch`.
        return (await client().getItems(query)).Items ?? [];
      } catch {
        return [];
      }
    },

    forgetServerData() {
      // A read begun at generation 3 no longer matches 4, so its late answer can't refill the
      // emptied caches.
      generation += 1;
      caches.clearAll();
    },

    storage,
    readJson,
    writeJson(key, value) {
      try {
        pageStorage?.setItem(key, JSON.stringify(value));
      } catch {
        // A page's small documents can be done without.
      }
    },
  };
};
