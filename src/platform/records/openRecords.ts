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
  let opened: Promise<IDBPDatabase> | undefined;
  const letGo = () => {
    opened = undefined;
  };
  const open = () =>
    new Promise<IDBPDatabase>((resolve, reject) => {
      const upgrade = (database: IDBPDatabase) => {
        database.createObjectStore(store, { keyPath });
      };
      const blocked = () => reject(new Error(`${name} is blocked`));
      // Safari closes the databases of an app that was long in the background.
      openDB(name, 1, { upgrade, blocked, terminated: letGo }).then(resolve, reject);
    });

  return async <Result>(use: (database: IDBPDatabase) => Promise<Result>, otherwise: Result): Promise<Result> => {
    try {
      opened ??= open().catch((error) => {
        letGo();
        throw error;
      });
      return await use(await opened);
    } catch {
      return otherwise;
    }
  };
};
