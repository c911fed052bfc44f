import { openFolder, whileBusy } from "./privateFolder";
import { startFilesWorker } from "./startFilesWorker";
import type { DeviceFiles, ReceivedFile } from "./types";

/** A reply of many gigabytes piles up in the memory of some browsers, which read faster than they write. */
const PORTION = 64 * 1024 ** 2;

const NEEDS_HTTPS = "Downloads need a secure (https) address.";
const TOO_OLD = "This browser is too old to keep films.";
const REFUSED = "This browser keeps no files for websites. A private window may be the reason.";

/** Files in the browser's private storage for this site. Fails with a sentence for people where there is none. */
export const openDeviceFiles = async (): Promise<DeviceFiles> => {
  if (!globalThis.isSecureContext) throw new Error(NEEDS_HTTPS);
  if (!navigator.storage?.getDirectory) throw new Error(TOO_OLD);
  const perform = await tryOut();
  const folder = await openFolder();
  const fileOf = async (name: string) => (await folder.getFileHandle(name)).getFile();
  const addresses = new Map<string, { url: string; modified: number }>();

  return {
    kind: "browser",
    portion: () => PORTION,
    receive: async ({ signal, onProgress, ...request }) =>
      (await perform({ kind: "receive", request }, signal, onProgress)) as ReceivedFile,
    size: (name) =>
      fileOf(name).then(
        ({ size }) => size,
        () => 0,
      ),
    async address(name, type) {
      const file = await fileOf(name).catch(() => null);
      // An empty one is about to be written, and its address would stay empty.
      if (!file?.size) return null;
      const known = addresses.get(name);
      if (known?.modified === file.lastModified) return known.url;
      // The file knows its type by the ending of its name only, and has none.
      const url = URL.createObjectURL(file.slice(0, file.size, type));
      addresses.set(name, { url, modified: file.lastModified });
      return url;
    },
    readText: async (name) => (await fileOf(name)).text(),
    readBytes: async (name, from, to) => new Uint8Array(await (await fileOf(name)).slice(from, to).arrayBuffer()),
    writeText: async (name, text) => void (await perform({ kind: "write", name, text })),
    change: async (name, changes) => void (await perform({ kind: "change", name, changes })),
    async names() {
      const names: string[] = [];
      for await (const name of folder.keys()) names.push(name);
      return names;
    },
    async remove(name) {
      await whileBusy(() => folder.removeEntry(name));
      const known = addresses.get(name);
      if (known) URL.revokeObjectURL(known.url);
      addresses.delete(name);
    },
    async space() {
      const { quota = 0, usage = 0 } = await navigator.storage.estimate();
      return { free: quota - usage, total: quota };
    },
  };
};

/** Browsers offer what they then refuse, such as in private windows: only a written file tells. */
const tryOut = async () => {
  try {
    const perform = startFilesWorker();
    await perform({ kind: "try" });
    return perform;
  } catch {
    throw new Error(REFUSED);
  }
};
