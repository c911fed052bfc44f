/*
 * Wraps one store of a browser database, keyed by `id`, and hands each operation to `attempt` with
 * a fallback: an empty list for `all`, undefined for the writes.
 */
import { hasDatabases, openRecords } from "./openRecords";
import type { RecordDatabase } from "./types";

/** None where the browser has no indexed database. */
export const recordDatabase = <Stored extends { id: string }>(
  name: string,
  store: string,
): RecordDatabase<Stored> | undefined => {
  if (!hasDatabases()) return undefined;
  const attempt = openRecords(name, store, "id");

  return {
    all: () => attempt<Stored[]>((database) => database.getAll(store), []),
    put: (record) => attempt(async (database) => void (await database.put(store, record)), undefined),
    remove: (ids) =>
      attempt(async (database) => {
        const { store: records, done } = database.transaction(store, "readwrite");
        // Awaiting `done` beside the deletes waits for the commit too, and an abort rejects here
        // instead of going unhandled.
        await Promise.all([...ids.map((id) => records.delete(id)), done]);
      }, undefined),
  };
};
