/**
 * A phone's credential store, held in a database of its own: a search through the page's
 * local storage shows whether the app has put a secret where only documents belong.
 */
export enum STORAGE_TYPE {
  AES_GCM_NO_AUTH = "KeystoreAESGCM_NoAuth",
}

type Entry = { service: string; username: string; password: string; storage: STORAGE_TYPE };
type Service = { service: string };

const settled = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const entries = async (mode: IDBTransactionMode) => {
  const opening = indexedDB.open("device-keychain", 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore("entries", { keyPath: "service" });
  const database = await settled(opening);
  const transaction = database.transaction("entries", mode);
  transaction.oncomplete = () => database.close();
  return transaction.objectStore("entries");
};

export const setGenericPassword = async (
  username: string,
  password: string,
  { service, storage }: Service & { storage: STORAGE_TYPE },
) => {
  const entry: Entry = { service, username, password, storage };
  await settled((await entries("readwrite")).put(entry));
  return { service, storage };
};

export const getGenericPassword = async ({ service }: Service): Promise<Entry | false> =>
  (await settled<Entry | undefined>((await entries("readonly")).get(service))) ?? false;

export const resetGenericPassword = async ({ service }: Service) => {
  await settled((await entries("readwrite")).delete(service));
  return true;
};
