import { type IDBPDatabase, openDB } from "idb";
import type { RecordDatabase } from "./types";

/** Some browsers that keep nothing refuse even to name their database. */
export const hasDatabases = () => {
  try {
    return Boolean(globalThis.indexedDB);
  } catch {
    return false;
  }
};

/** None where the browser has no indexed database. */
export const recordDatabase = <Stored extends { id: string }>(
  name: string,
  store: string,
): RecordDatabase<Stored> | undefined => {
  if (!hasDatabases()) return undefined;

  const open = () =>
    new Promise<IDBPDatabase>((resolve, reject) => {
      const upgrade = (database: IDBPDatabase) => {
        database.createObjectStore(store, { keyPath: "id" });
      };
      openDB(name, 1, { upgrade, blocked: () => reject(new Error(`${name} is blocked`)) }).then(resolve, reject);
    });
  let opened: Promise<IDBPDatabase> | undefined;

  const attempt = async <Result>(use: (database: IDBPDatabase) => Promise<Result>, otherwise: Result) => {
    try {
      opened ??= open();
      return await use(await opened);
    } catch {
      return otherwise;
    }
  };

  return {
    all: () => attempt<Stored[]>((database) => database.getAll(store), []),
    put: (record) => attempt(async (database) => void (await database.put(store, record)), undefined),
    remove: (ids) =>
      attempt(async (database) => {
        const { store: records, done } = database.transaction(store, "readwrite");
        await Promise.all([...ids.map((id) => records.delete(id)), done]);
      }, undefined),
  };
};
