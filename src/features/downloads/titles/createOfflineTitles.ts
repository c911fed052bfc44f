/*
 * Stores a copy of a title for each owner, in a database where there is one and otherwise in a
 * JSON file. Both stores offer the same get, put and remove, so the methods returned at the end
 * don't care which is in use. Old image addresses are rewritten on each read, while the stored
 * copy stays as it was.
 */
import type { ImageUrls } from "../../../jellyfin/images";
import type { UpgradedDatabase } from "../../../platform/records/types";
import { upgradedDatabase } from "../../../platform/records/upgradedDatabase";
import type { Title } from "../../../source/contract/titles";
import type { DownloadStorage } from "../storage/DownloadStorage";
import {
  divideSharedTitles,
  entryKey,
  type OfflineTitleEntry,
  type SharedTitleEntry,
  type TitleOwners,
} from "./divideSharedTitles";
import { rewriteStoredImageUrls } from "./storedImages";

type OfflineTitleParts = {
  getDownloadStorage(): Promise<DownloadStorage>;
  /** Whose downloads there are, by title. */
  readOwners(): Promise<TitleOwners>;
  rebuildStoredImageUrl: ImageUrls["rebuildStoredImageUrl"];
};

/**
 * The underscore and the hyphen are escaped too, so the hyphens that titleFileKey puts between the
 * parts can't be confused with those of an id. "a:b" becomes "a_3a_b".
 */
const escaped = (text: string) => text.replace(/[^A-Za-z0-9.]/g, (sign) => `_${sign.charCodeAt(0).toString(16)}_`);

export const titleFileKey = (owner: string, titleId: string) => `t-${escaped(owner)}-${escaped(titleId)}.json`;

/** Copies of titles that have downloads, for the time without a server. */
export const createOfflineTitles = ({ getDownloadStorage, readOwners, rebuildStoredImageUrl }: OfflineTitleParts) => {
  const database = upgradedDatabase<OfflineTitleEntry, SharedTitleEntry>({
    name: "velmoria-offline-titles",
    store: "owned",
    formerStore: "titles",
    // Owners are read before the dividing function is handed over, so that function needs no
    // waiting; an IndexedDB transaction would close during unrelated waits.
    async prepareUpgrade() {
      const owners = await readOwners();
      return (shared) => divideSharedTitles(shared, owners);
    },
  });

  /** Phones have no database. */
  const files = (owner: string, titleId: string): UpgradedDatabase<OfflineTitleEntry> => {
    // The file name already holds owner and title, so these methods ignore the key they are called
    // with.
    const key = titleFileKey(owner, titleId);
    return {
      get: async () => JSON.parse((await (await getDownloadStorage()).readText(key)) ?? "null"),
      put: async (entry) => (await getDownloadStorage()).writeText(key, JSON.stringify(entry)),
      remove: async () => (await getDownloadStorage()).remove(key),
    };
  };
  const entriesOf = (owner: string, titleId: string): UpgradedDatabase<OfflineTitleEntry> =>
    database ?? files(owner, titleId);

  return {
    async save(owner: string, title: Title) {
      // The round trip through JSON detaches the copy from the caller's object and drops undefined
      // fields.
      const copy: Title = JSON.parse(JSON.stringify(title));
      const entry = { key: entryKey(owner, title.id), owner, id: title.id, title: copy, savedAt: Date.now() };
      await entriesOf(owner, title.id)
        .put(entry)
        .catch(() => {});
    },
    // A failed read counts as no copy, and a failed put in save is dropped as well; remove does
    // pass its failure on.
    async get(owner: string, titleId: string): Promise<Title | null> {
      const entry = await entriesOf(owner, titleId)
        .get(entryKey(owner, titleId))
        .catch(() => null);
      return entry?.title ? rewriteStoredImageUrls(entry.title, rebuildStoredImageUrl) : null;
    },
    remove: (owner: string, titleId: string) => entriesOf(owner, titleId).remove(entryKey(owner, titleId)),
  };
};

export type OfflineTitles = ReturnType<typeof createOfflineTitles>;
