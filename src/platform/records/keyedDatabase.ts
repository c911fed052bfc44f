import { hasDatabases, openRecords } from "./openRecords";
import type { KeyedDatabase } from "./types";

/** None where the browser has no indexed database. */
export const keyedDatabase = <Stored extends { key: string }>(
  name: string,
  store: string,
): KeyedDatabase<Stored> | undefined => {
  if (!hasDatabases()) return undefined;
  const attempt = openRecords(name, store, "key");

  return {
    get: (key) => attempt<Stored | null>(async (database) => (await database.get(store, key)) ?? null, null),
    all: () => attempt<Stored[]>((database) => database.getAll(store), []),
    put: (record) =>
      attempt(async (database) => {
        // The store takes a record before the disk does, and may still run out of room.
        const { store: records, done } = database.transaction(store, "readwrite");
        await Promise.all([records.put(record), done]);
        return true;
      }, false),
    remove: (key) => attempt(async (database) => void (await database.delete(store, key)), undefined),
  };
};
