import type { MediaCache } from "../../platform/mediaCache/types";
import type { SavedKind } from "../contract/savedMedia";
import type { SavedList } from "./createSavedList";
import type { FileSource, MediaToSave, SavedMediaRecord } from "./SavedMediaRecord";

type OfflineMediaParts = {
  records: SavedList;
  /** Whose records these are, asked anew each time. */
  owner: () => string;
  cache: () => MediaCache | undefined;
  /** Asks the browser not to clear the site's files. */
  persist: () => Promise<unknown>;
};

/** What a save that broke off has brought serves the next try for so long. */
const LEFTOVER_MS = 24 * 60 * 60_000;

type File = Pick<FileSource, "kind" | "id">;

const nameIn = (owner: string, { kind, id }: File) => `${encodeURIComponent(owner)}/${kind}/${encodeURIComponent(id)}`;

/** Music and books that this device keeps: one record for each, and their files. */
export const createOfflineMedia = ({ records, owner, cache, persist }: OfflineMediaParts) => {
  /** An address stays good for as long as its file is there. */
  const addresses = new Map<string, string>();
  const readFile = async (name: string) => cache()?.get(name);

  return {
    list: records.list,
    get: records.get,

    async fileUrl(kind: File["kind"], id: string): Promise<string | null> {
      const name = nameIn(owner(), { kind, id });
      const known = addresses.get(name);
      if (known) return known;
      // A browser that refuses site data has kept nothing.
      const file = await readFile(name).catch(() => undefined);
      if (!file) return null;
      const address = addresses.get(name) ?? URL.createObjectURL(file);
      addresses.set(name, address);
      return address;
    },

    async save(kind: SavedKind, id: string, media: MediaToSave, onProgress: (share: number) => void = () => {}) {
      const files = cache();
      if (!files) throw new Error("This browser can't save music or books.");
      const whose = owner();
      const assertSameOwner = () => {
        if (owner() === whose) return;
        throw Object.assign(new Error("Cancelled: the profile changed."), { name: "AbortError" });
      };
      void persist().catch(() => {});

      const kept: File[] = [];
      let bytes = 0;
      for (const [place, source] of media.files.entries()) {
        const share = (ofFile: number) => onProgress((place + ofFile) / media.files.length);
        try {
          const url = await source.url();
          assertSameOwner();
          if (!url) continue;
          bytes += await keepFile(files, nameIn(whose, source), url, share);
          kept.push({ kind: source.kind, id: source.id });
        } catch (error) {
          // Without its cover, music is still music.
          if (source.kind !== "art") throw error;
        }
        share(1);
      }

      assertSameOwner();
      const { name, data } = media;
      const record: SavedMediaRecord = { owner: whose, kind, id, name, data, files: kept, bytes, savedAt: Date.now() };
      if (!records.put(record)) throw new Error("This browser has no room left to save it.");
      return record;
    },

    async remove(kind: SavedKind, id: string) {
      const whose = owner();
      const removed = records.get(kind, id);
      records.drop(kind, id);
      if (!removed) return;
      const needed = new Set(records.list().flatMap(({ files }) => files.map((file) => nameIn(whose, file))));
      for (const file of removed.files) {
        const name = nameIn(whose, file);
        if (needed.has(name)) continue;
        await cache()?.delete(name);
        const address = addresses.get(name);
        if (address) URL.revokeObjectURL(address);
        addresses.delete(name);
      }
    },

    /** Lets go of what the browser has cleared, as it does when space runs short. Answers whether there was any. */
    async forgetCleared() {
      const whose = owner();
      const held = await cache()?.list();
      if (!held) return false;
      const names = new Set(held.map(({ name }) => name));
      const isCleared = (file: File) => file.kind !== "art" && !names.has(nameIn(whose, file));
      const cleared = records.list().filter(({ files }) => files.some(isCleared));
      for (const { kind, id } of cleared) records.drop(kind, id);
      return cleared.length > 0;
    },

    /** Drops the files that belong to nothing, such as those of a save that a reload cut short. */
    async dropLeftovers() {
      const needed = new Set(
        records.everybodys().flatMap(({ owner, files }) => files.map((file) => nameIn(owner, file))),
      );
      for (const { name, keptAt } of (await cache()?.list()) ?? []) {
        if (!needed.has(name) && Date.now() - keptAt > LEFTOVER_MS) await cache()?.delete(name);
      }
    },
  };
};

export type OfflineMedia = ReturnType<typeof createOfflineMedia>;

/** Answers how large the file is. One that is there already is not fetched again. */
const keepFile = async (cache: MediaCache, name: string, url: string, onProgress: (share: number) => void) => {
  const size = await cache.size(name);
  if (size !== undefined) return size;
  const file = await cache.fetch(url, (bytes, total) => total > 0 && onProgress(Math.min(1, bytes / total)));
  await cache.put(name, file);
  return file.size;
};
