import { type IDBPDatabase, openDB } from "idb";

/** Some browsers that keep nothing refuse even to name their database. */
export const hasDatabases = () => {
  try {
    return Boolean(globalThis.indexedDB);
  } catch {
    return false;
  }
};

/** Opens a database of one store with its first use, for all that use it. What fails there answers `otherwise`. */
export const openRecords = (name: string, store: string, keyPath: string) => {
  const open = () =>
    new Promise<IDBPDatabase>((resolve, reject) => {
      const upgrade = (database: IDBPDatabase) => {
        database.createObjectStore(store, { keyPath });
      };
      openDB(name, 1, { upgrade, blocked: () => reject(new Error(`${name} is blocked`)) }).then(resolve, reject);
    });
  let opened: Promise<IDBPDatabase> | undefined;

  return async <Result>(use: (database: IDBPDatabase) => Promise<Result>, otherwise: Result): Promise<Result> => {
    try {
      opened ??= open();
      return await use(await opened);
    } catch {
      return otherwise;
    }
  };
};
