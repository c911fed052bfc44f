import { isRecent } from "../../lib/isRecent";
import type { NarrowTopic, Topic } from "../contract/topics";
import { keepEqual } from "./keepEqual";

const wideTopics: ReadonlySet<string> = new Set<Exclude<Topic, NarrowTopic>>(["requests", "library"]);

/** Whether a change reaches a query that follows `interests`. A change without topics reaches everyone. */
export const touches = (emitted: readonly Topic[], interests: readonly string[]) =>
  emitted.length === 0 || emitted.some((topic) => wideTopics.has(topic) || interests.includes(topic));

type Entry = {
  data: unknown;
  /** When it was stored; 0 once it is stale. */
  at: number;
  interests: readonly string[];
};

type Load = { result: Promise<unknown>; interests: readonly string[] };

/** Answers by key, and the loads that are under way for them. */
export type QueryCache = ReturnType<typeof createQueryCache>;

export const createQueryCache = (limit = 300) => {
  const entries = new Map<string, Entry>();
  const loads = new Map<string, Load>();

  const set = (key: string, data: unknown, interests: readonly string[] = [], at = Date.now()) => {
    entries.delete(key);
    entries.set(key, { data, at, interests });
    const [oldest] = entries.keys();
    if (entries.size > limit && oldest !== undefined) entries.delete(oldest);
  };

  return {
    get: (key: string) => entries.get(key),
    has: (key: string) => entries.has(key),
    get size() {
      return entries.size;
    },
    set,
    clear() {
      entries.clear();
      loads.clear();
    },

    fresh(key: string, staleTime: number, now = Date.now()) {
      const at = entries.get(key)?.at ?? 0;
      return at > 0 && isRecent(at, staleTime, now);
    },

    invalidate(topics: readonly Topic[]) {
      for (const entry of entries.values()) if (touches(topics, entry.interests)) entry.at = 0;
      for (const [key, { interests }] of loads) if (touches(topics, interests)) loads.delete(key);
    },

    /** Joins the load under way for the key, or starts one. */
    run<T>(key: string, interests: readonly string[], start: () => Promise<T>): Promise<T> {
      const running = loads.get(key);
      if (running) return running.result as Promise<T>;

      // A change announced meanwhile takes the load out of `loads`: its answer may be older than the change.
      const isWanted = () => loads.get(key) === load;
      const keep = (answer: T) => {
        if (!isWanted()) return answer;
        const data = keepEqual(entries.get(key)?.data, answer);
        set(key, data, interests);
        return data;
      };
      const attempt = async () => start();
      const result = attempt()
        .then(keep)
        .finally(() => {
          if (isWanted()) loads.delete(key);
        });
      const load: Load = { result, interests };
      loads.set(key, load);
      return result;
    },
  };
};
