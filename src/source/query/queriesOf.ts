import type { Source } from "../contract/Source";
import { untracked } from "../trackedSource";
import { createQueryCache, type QueryCache } from "./createQueryCache";
import type { Query, QueryDependency } from "./query";

const caches = new WeakMap<Source, QueryCache>();

/** The answers held for a Source. They turn stale with the changes that it announces. */
export const queriesOf = (source: Source): QueryCache => {
  const raw = untracked(source);
  const held = caches.get(raw);
  if (held) return held;
  const cache = createQueryCache();
  caches.set(raw, cache);
  raw.subscribe(cache.invalidate);
  return cache;
};

/** Answers are kept apart by user, and by server: a copy of a server has the same users. */
export const queryKey = (source: Source, key: string, deps: readonly QueryDependency[] = []) => {
  const { server = "", userId = "" } = source.getSession() ?? {};
  return [server, userId, key, JSON.stringify(deps)].join("|");
};

export const interestsOf = ({ key, topics = [] }: Pick<Query<unknown>, "key" | "topics">) => [key, ...topics];

/** What is held for a query, stale or not, or else what the Source knows of it. */
export const peekQuery = <T>(source: Source, { key, deps, known }: Query<T>) =>
  (queriesOf(source).get(queryKey(source, key, deps))?.data as T | undefined) ?? known?.(source);

/** Loads a query ahead of the screen that will ask it, unless an answer is held already. */
export const prefetchQuery = async <T>(source: Source, query: Query<T>): Promise<T> => {
  const cache = queriesOf(source);
  const key = queryKey(source, query.key, query.deps);
  const held = cache.get(key);
  return held ? (held.data as T) : cache.run(key, interestsOf(query), () => query.load(source));
};

const storeKeyOf = (source: Source, { key, deps, persist }: Query<unknown>) =>
  queryKey(source, key, persist === "latest" ? [] : deps);

/** What the device kept of an earlier run, to be shown until there is an answer. */
export const recallQuery = async <T>(source: Source, query: Query<T>) => {
  const key = queryKey(source, query.key, query.deps);
  const kept = await source.queryStore?.get(storeKeyOf(source, query));
  if (kept === undefined || kept === null) return undefined;
  const cache = queriesOf(source);
  if (!cache.has(key)) cache.set(key, kept, interestsOf(query), 0);
  return kept as T;
};

const isEmptyList = (data: unknown) => Array.isArray(data) && data.length === 0;

/** Asks a query anew. Until it answers, `onKept` may get what the device kept of an earlier run. */
export const askQuery = async <T>(source: Source, query: Query<T>, onKept: (data: T) => void): Promise<T> => {
  if (query.live === false) return query.load(source);

  const cache = queriesOf(source);
  const key = queryKey(source, query.key, query.deps);
  const interests = interestsOf(query);
  const storeKey = storeKeyOf(source, query);
  let answered = false;

  const showKept = async () => {
    const kept = await recallQuery(source, query);
    if (!answered && kept !== undefined) onKept(kept);
  };
  const showing = query.persist && !cache.has(key) ? showKept() : undefined;

  try {
    const data = await cache.run(key, interests, () => query.load(source));
    answered = true;
    // The store files an answer under whoever is signed in now.
    const isSameUser = queryKey(source, query.key, query.deps) === key;
    // What the cache didn't take is older than a change.
    const isLatest = cache.get(key)?.data === data;
    if (query.persist && isSameUser && isLatest && !isEmptyList(data)) source.queryStore?.put(storeKey, data);
    return data;
  } catch (error) {
    // Without a connection a load may fail before the device's own storage has answered.
    await showing;
    throw error;
  }
};

/** Forgets all answers, also those that the device keeps: one of them may be what a screen can't be drawn from. */
export const forgetAnswers = async (source: Source) => {
  queriesOf(source).clear();
  await source.queryStore?.clear().catch(() => {});
};
