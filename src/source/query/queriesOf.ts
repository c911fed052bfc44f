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
