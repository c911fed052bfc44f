/*
 * Collects a page's local and session storage, the records of its IndexedDB stores, its history
 * state and its address in one JSON string.
 */
import type { Page } from "@playwright/test";

/** Everything that the page keeps on the device, as one text. */
export const keptOnDevice = (page: Page) =>
  page.evaluate(async () => {
    const settled = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const databases: unknown[] = [];
    for (const { name = "" } of await indexedDB.databases()) {
      const database = await settled(indexedDB.open(name));
      for (const store of database.objectStoreNames) {
        databases.push([name, await settled(database.transaction(store).objectStore(store).getAll())]);
      }
      // An open connection would hold up a later upgrade or deletion of the same database.
      database.close();
    }
    return JSON.stringify([{ ...localStorage }, { ...sessionStorage }, databases, history.state, location.href]);
  });
