import { isRecord } from "../../../lib/isRecord";
import type { PickedFolder } from "../../../platform/localFiles/types";
import type { KeyValueStorage } from "../../../platform/storage/types";
import { createDocument } from "./createDocument";

/** A folder that the user picked. `id` is "f" and a number. */
export type LocalFolder = PickedFolder & { id: string };

export const LOCAL_FOLDERS_KEY = "velmoria-local-folders";

const isText = (value: unknown) => typeof value === "string";

const readFolders = (stored: unknown): LocalFolder[] =>
  Array.isArray(stored)
    ? stored.filter((item) => isRecord(item) && isText(item.id) && isText(item.uri) && isText(item.name))
    : [];

const freeId = (folders: readonly LocalFolder[]) => {
  let number = folders.length + 1;
  while (folders.some(({ id }) => id === `f${number}`)) number += 1;
  return `f${number}`;
};

/** The folders that the user picked, in the order in which they were added. */
export const createLocalFolders = (storage: KeyValueStorage) => {
  const folders = createDocument(storage, LOCAL_FOLDERS_KEY, readFolders);

  return {
    list: folders.read,
    find: async (id: string) => (await folders.read()).find((folder) => folder.id === id),

    add: ({ uri, name }: PickedFolder) =>
      folders.use(async (list, save) => {
        const known = list.find((folder) => folder.uri === uri);
        const folder = { id: known?.id ?? freeId(list), uri, name };
        await save(known ? list.map((one) => (one === known ? folder : one)) : [...list, folder]);
        return folder;
      }),

    /** Gives a folder another address. One that is listed already under another id stays alone. */
    pickAgain: (id: string, { uri, name }: PickedFolder) =>
      folders.use(async (list, save) => {
        const listed = list.some((folder) => folder.uri === uri && folder.id !== id);
        await save(list.flatMap((folder) => (folder.id !== id ? [folder] : listed ? [] : [{ id, uri, name }])));
      }),

    remove: (id: string) => folders.use((list, save) => save(list.filter((folder) => folder.id !== id))),
  };
};
