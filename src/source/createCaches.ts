import type { Topic } from "./contract/topics";

/** What makes kept answers untrue, beside the announcement of a topic. */
type CacheEnd =
  /** Everything is to be read anew: somebody wants it, or the server's libraries have changed. */
  | "refresh"
  /** Something was played or marked. */
  | "watchState"
  /** Somebody signed in, or opened a profile. */
  | "signIn"
  /** The companion plugin offers something else than before. */
  | "capabilities"
  /** The companion plugin finds the versions of titles elsewhere. */
  | "catalogStreams"
  /** Other television channels may reach the user than before. */
  | "channels";

type Cache = { clear(): void };

/** The caches of all groups of operations, and what empties them. */
export const createCaches = () => {
  const caches: { cache: Cache; ends: readonly (CacheEnd | Topic)[] }[] = [];
  const clearWhere = (isMeant: (ends: readonly (CacheEnd | Topic)[]) => boolean) => {
    for (const { cache, ends } of caches) if (isMeant(ends)) cache.clear();
  };

  return {
    keep<Kept extends Cache>(cache: Kept, ...ends: (CacheEnd | Topic)[]): Kept {
      caches.push({ cache, ends });
      return cache;
    },
    expire: (...happened: (CacheEnd | Topic)[]) => clearWhere((ends) => ends.some((end) => happened.includes(end))),
    clearAll: () => clearWhere(() => true),
  };
};

export type Caches = ReturnType<typeof createCaches>;
