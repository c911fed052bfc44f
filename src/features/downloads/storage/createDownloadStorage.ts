import type { DeviceFiles } from "../../../platform/fileStore/types";
import type { DownloadStorage } from "./DownloadStorage";
import { indexFilm } from "./indexFilm";
import { lastFragmentStart } from "./lastFragmentStart";
import { transferFile } from "./transferFile";

/** Keys hold ids and addresses; names of files take less. */
const fileName = (key: string) => key.replace(/[^A-Za-z0-9._-]/g, "_");

/** A film, or its subtitles: what only the transfer writes. */
const isOfDownload = (name: string) => /^[vs]-/.test(name);

type StorageOptions = { persist?: () => Promise<boolean> };

export const createDownloadStorage = (
  files: DeviceFiles,
  { persist = async () => true }: StorageOptions = {},
): DownloadStorage => {
  // A failed removal is swallowed, so that `saveUrl` still answers and `removeUnlisted` goes on
  // with the next file.
  const remove = (key: string) => files.remove(fileName(key)).catch(() => {});

  return {
    kind: files.kind,
    supported: true,
    download: (request) => transferFile(files, fileName(request.fileKey), request),
    size: (key) => files.size(fileName(key)),
    async lastFragmentStart(key) {
      // Inside this method `lastFragmentStart` means the imported function, not the method itself.
      const name = fileName(key);
      return lastFragmentStart(await files.size(name), (from, to) => files.readBytes(name, from, to)).catch(() => null);
    },
    async index(key) {
      const name = fileName(key);
      const size = await files.size(name);
      try {
        // A device that can't change files isn't made to read the film at all. A film that has its
        // one description gives no changes either, so a second call writes nothing.
        const changes = files.change ? await indexFilm(size, (from, to) => files.readBytes(name, from, to)) : [];
        if (changes.length > 0) await files.change?.(name, changes);
      } catch {} // It plays as it is, too.
      // The size is asked for again, because the new description stands behind the film and makes
      // the file longer.
      return files.size(name);
    },
    getPlaybackUrl: (key, mimeType) => files.address(fileName(key), mimeType).catch(() => null),
    writeText: (key, text) => files.writeText(fileName(key), text),
    readText: (key) => files.readText(fileName(key)).catch(() => null),
    async saveUrl(key, url, signal) {
      const reply = await files.receive({ name: fileName(key), url, from: 0, signal }).catch(() => undefined);
      // Half a picture would stand in the place of the server's whole one for good.
      if (!reply?.taken) await remove(key);
      return reply?.taken ?? false;
    },
    remove,
    async removeUnlisted(keys) {
      // The device lists names of files, so the keys are mapped before they are compared:
      // `v-1|film` protects `v-1_film`.
      const listed = new Set(keys.map(fileName));
      const names = (await files.names?.().catch(() => [])) ?? [];
      // Pictures such as `p-1.jpg` lack the prefix and stay. A mapped name passes through `remove`
      // unchanged, since mapping it twice gives the same name.
      for (const name of names) if (isOfDownload(name) && !listed.has(name)) await remove(name);
    },
    async estimate() {
      const { free, total } = await files.space().catch(() => ({ free: Number.NaN, total: Number.NaN }));
      // The NaN of a failed question ends here as null for both figures. With 100 bytes in total
      // and 30 free, the usage is 70.
      return Number.isFinite(free) && Number.isFinite(total)
        ? { usage: total - free, quota: total }
        : { usage: null, quota: null };
    },
    requestPersistence: persist,
  };
};

/** For devices that have no place for files. */
export const createUnavailableStorage = (reason: string): DownloadStorage => ({
  kind: "none",
  supported: false,
  reason,
  download: () => Promise.reject(new Error(reason)),
  size: async () => 0,
  lastFragmentStart: async () => null,
  index: async () => 0,
  getPlaybackUrl: async () => null,
  writeText: async () => {},
  readText: async () => null,
  saveUrl: async () => false,
  remove: async () => {},
  removeUnlisted: async () => {},
  estimate: async () => ({ usage: null, quota: null }),
  requestPersistence: async () => false,
});
