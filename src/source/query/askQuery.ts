import type { Source } from "../contract/Source";
import { interestsOf, queriesOf, queryKey } from "./queriesOf";
import type { Query } from "./query";

const isEmptyList = (data: unknown) => Array.isArray(data) && data.length === 0;

/** Asks a query anew. Until it answers, `onKept` may get what the device kept of an earlier run. */
export const askQuery = async <T>(source: Source, query: Query<T>, onKept: (data: T) => void): Promise<T> => {
  if (query.live === false) return query.load(source);

  const cache = queriesOf(source);
  const key = queryKey(source, query.key, query.deps);
  const interests = interestsOf(query);
  const store = query.persist ? source.queryStore : undefined;
  const storeKey = query.persist === "latest" ? queryKey(source, query.key) : key;
  let answered = false;

  const showKept = async () => {
    const kept = await store?.get(storeKey);
    if (answered || kept === undefined || kept === null) return;
    if (!cache.has(key)) cache.set(key, kept, interests, 0);
    onKept(kept as T);
  };
  const showing = cache.has(key) ? undefined : showKept();

  try {
    const data = await cache.run(key, interests, () => query.load(source));
    answered = true;
    // The store files an answer under whoever is signed in now.
    const isSameUser = queryKey(source, query.key, query.deps) === key;
    // What the cache didn't take is older than a change.
    const isLatest = cache.get(key)?.data === data;
    if (isSameUser && isLatest && !isEmptyList(data)) store?.put(storeKey, data);
    return data;
  } catch (error) {
    // Without a connection a load may fail before the device's own storage has answered.
    await showing;
    throw error;
  }
};
