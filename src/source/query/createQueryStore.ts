import { unique } from "../../lib/lists";
import type { RecordDatabase } from "../../platform/records/types";
import type { QueryStore } from "../contract/Source";
import { isKeptForm, KEPT_FORM } from "../keptForm";

/** One answer of one user, as JSON. */
export type QueryStoreRecord = { id: string; owner: string; key: string; json: string; at: number; form: number };

export type QueryStoreOptions = {
  /** Whose answers these are; empty while nobody is signed in. */
  owner: () => string;
  /** Without one, answers last as long as the app runs. */
  backend?: RecordDatabase<QueryStoreRecord>;
  /** In characters of JSON, for everybody's answers together. */
  maxSize?: number;
  maxEntrySize?: number;
  writeDelayMs?: number;
};

type Waiting = { owner: string; value: unknown; timer: ReturnType<typeof setTimeout> };

const idOf = (owner: string, key: string) => `${owner}\u0000${key}`;

const toJson = (value: unknown): string | undefined => {
  try {
    return JSON.stringify(value);
  } catch {
    return undefined;
  }
};

const fromJson = (json: string): unknown => {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
};

export const createQueryStore = ({
  owner,
  backend,
  maxSize = 2 ** 21,
  maxEntrySize = 2 ** 19,
  writeDelayMs = 400,
}: QueryStoreOptions): QueryStore => {
  const waiting = new Map<string, Waiting>();
  let reading: Promise<Map<string, QueryStoreRecord>> | undefined;

  const read = async () => {
    const all = (await backend?.all()) ?? [];
    const old = all.filter((record) => !isKeptForm(record)).map(({ id }) => id);
    if (old.length > 0) void backend?.remove(old).catch(() => {});
    return new Map(all.filter(isKeptForm).map((record) => [record.id, record]));
  };
  const records = () => {
    reading ??= read().catch(() => new Map());
    return reading;
  };

  const forget = async (ids: string[]) => {
    const held = await records();
    const known = ids.filter((id) => held.delete(id));
    if (known.length > 0) await backend?.remove(known);
  };

  /** The oldest records that have to go, so that the others fit. */
  const overflow = (held: Map<string, QueryStoreRecord>, keep: string) => {
    let size = 0;
    for (const { json } of held.values()) size += json.length;
    const leaving: string[] = [];
    for (const { id, json } of [...held.values()].sort((a, b) => a.at - b.at)) {
      if (size <= maxSize) break;
      if (id === keep) continue;
      leaving.push(id);
      size -= json.length;
    }
    return leaving;
  };

  const write = async (user: string, key: string, value: unknown) => {
    const json = toJson(value);
    if (json === undefined) return;
    const id = idOf(user, key);
    const record = { id, owner: user, key, json, at: Date.now(), form: KEPT_FORM };
    const held = await records();
    // What was kept before is out of date, even if the new answer is too large to keep.
    if (json.length > maxEntrySize) return forget([id]);
    held.set(id, record);
    const leaving = overflow(held, id);
    for (const old of leaving) held.delete(old);
    // Both at once: a later write of a record that leaves here must not be overtaken by its removal.
    await Promise.all([backend?.put(record), leaving.length > 0 && backend?.remove(leaving)]);
  };

  // Reading the database takes its time: begin before the first screen asks.
  if (owner()) void records();

  return {
    async get(key) {
      const user = owner();
      if (!user) return undefined;
      const id = idOf(user, key);
      const fresh = waiting.get(id);
      if (fresh) return fresh.value;
      const record = (await records()).get(id);
      return record && owner() === user ? fromJson(record.json) : undefined;
    },

    put(key, value) {
      const user = owner();
      if (!user || value === undefined || value === null) return;
      const id = idOf(user, key);
      clearTimeout(waiting.get(id)?.timer);
      const settle = () => {
        waiting.delete(id);
        if (owner() === user) void write(user, key, value);
      };
      waiting.set(id, { owner: user, value, timer: setTimeout(settle, writeDelayMs) });
    },

    async clear(user = owner()) {
      for (const [id, entry] of waiting) {
        if (entry.owner !== user) continue;
        clearTimeout(entry.timer);
        waiting.delete(id);
      }
      const held = await records();
      // Other tabs have written since this one read the database.
      const stored = await read().catch(() => held);
      const theirs = [...held.values(), ...stored.values()].filter((record) => record.owner === user);
      const ids = unique(theirs.map(({ id }) => id));
      for (const id of ids) held.delete(id);
      if (ids.length > 0) await backend?.remove(ids);
    },
  };
};
