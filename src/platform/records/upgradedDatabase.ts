/*
 * Opens version 2 of a database on first use and, while upgrading, turns the records of a former
 * store into those of the new one. The methods run through `attempt`, which shares one connection
 * in `opened` and turns a failure into null. `get` therefore answers null both for a missing
 * record and for a database that can't be used.
 */
import { type IDBPDatabase, openDB } from "idb";
import { hasDatabases } from "./openRecords";
import type { UpgradedDatabase, UpgradeOptions } from "./types";

/** None where the browser has no indexed database. */
export const upgradedDatabase = <Stored extends { key: string }, Former>({
  name,
  store,
  formerStore,
  prepareUpgrade,
}: UpgradeOptions<Stored, Former>): UpgradedDatabase<Stored> | undefined => {
  if (!hasDatabases()) return undefined;
  let opened: Promise<IDBPDatabase | null> | undefined;

  const open = async () => {
    // Nothing else can be waited for while the database changes its form.
    const convert = await prepareUpgrade();
    return new Promise<IDBPDatabase | null>((resolve) => {
      const asNone = () => resolve(null);
      openDB(name, 2, {
        async upgrade(database, _from, _to, transaction) {
          const records = database.createObjectStore(store, { keyPath: "key" });
          if (!database.objectStoreNames.contains(formerStore)) return;
          const former: Former[] = await transaction.objectStore(formerStore).getAll();
          // Awaiting just this transaction's own requests keeps it alive; waiting for anything
          // else could let it commit before the rest is written.
          for (const record of convert(former)) await records.put(record);
          database.deleteObjectStore(formerStore);
        },
        blocked: asNone,
        blocking(_current, _wanted, event) {
          (event.target as IDBDatabase).close();
          // A closed connection can't serve further calls, so the next one opens the database
          // anew.
          opened = undefined;
        },
      }).then((database) => {
        // Another tab may have let go of it after all.
        opened = Promise.resolve(database);
        // After `blocked` this promise already holds null and stays so; the late connection
        // reaches later calls through `opened`.
        resolve(database);
      }, asNone);
    });
  };

  const attempt = async <Result>(use: (database: IDBPDatabase) => Promise<Result>) => {
    try {
      opened ??= open();
      const database = await opened;
      return database && (await use(database));
    } catch {
      return null;
    }
  };

  return {
    get: async (key) => (await attempt<Stored>((database) => database.get(store, key))) ?? null,
    put: async (record) => void (await attempt((database) => database.put(store, record))),
    remove: async (key) => void (await attempt((database) => database.delete(store, key))),
  };
};
