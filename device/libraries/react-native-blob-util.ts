/*
 * Turns file calls by path into work on the browser's file handles, and streams downloads into
 * such files. The file calls share one helper for reading and one for writing, which opens, fills
 * and closes its target. A download starts as soon as it is asked for; what comes back is both the
 * promise of its end and the means to listen to it or cancel it.
 */
import { fromBase64 } from "../../src/lib/base64";
import { fileAt, folderAt, removeAt } from "../disk";

type Head = { status: number; headers: Record<string, string> };

const write = async (path: string, data: string | Blob, append: boolean) => {
  const handle = await fileAt(path, true);
  const file = await handle.createWritable({ keepExistingData: append });
  // Keeping the old data does not move the cursor, which starts at 0; without the seek the new
  // data would overwrite the beginning.
  if (append) await file.seek((await handle.getFile()).size);
  await file.write(data);
  // The browser puts the written data into the file only on closing.
  await file.close();
};

const read = async (path: string) => (await fileAt(path)).getFile();

const fs = {
  dirs: { DocumentDir: "/documents" },
  isDir: (path: string) =>
    folderAt(path).then(
      () => true,
      () => false,
    ),
  mkdir: (path: string) => folderAt(path, true),
  exists: (path: string) =>
    fileAt(path).then(
      () => true,
      () => false,
    ),
  stat: async (path: string) => ({ size: (await read(path)).size }),
  // "ascii" gives an array of byte values, any other encoding the text.
  readFile: async (path: string, encoding: string) =>
    encoding === "ascii" ? [...new Uint8Array(await (await read(path)).arrayBuffer())] : (await read(path)).text(),
  writeFile: (path: string, text: string) => write(path, text, false),
  // Unless the encoding is "base64", `data` is the path of another file, whose content is
  // appended.
  appendFile: async (path: string, data: string, encoding: string) =>
    write(path, encoding === "base64" ? new Blob([fromBase64(data)]) : await read(data), true),
  // `to` is exclusive: from 0 to 4 copies four bytes.
  slice: async (path: string, target: string, from: number, to: number) =>
    write(target, (await read(path)).slice(from, to), false),
  async mv(path: string, target: string) {
    // Copies before it removes, so a failed write leaves the source in place.
    await write(target, await read(path), false);
    await removeAt(path);
  },
  unlink: removeAt,
  async df() {
    const { quota = 0, usage = 0 } = await navigator.storage.estimate();
    return { free: quota - usage, total: quota };
  },
};

/** Writes a reply into a file, and tells of it as the library does. */
const config = ({ path }: { path: string }) => ({
  fetch(method: string, url: string, headers: Record<string, string>) {
    const stop = new AbortController();
    // Does nothing until a listener replaces it. The request is awaited first, so listeners
    // attached right after the call miss nothing.
    let onHead = (_head: Head) => {};
    let onProgress = (_received: number, _total: number) => {};

    const run = async () => {
      const reply = await fetch(url, { method, headers, signal: stop.signal });
      const head = { status: reply.status, headers: Object.fromEntries(reply.headers) };
      onHead(head);
      const file = await (await fileAt(path, true)).createWritable();
      let received = 0;
      try {
        const reader = reply.body?.getReader();
        // At the end of the stream `value` is undefined, which ends the loop; a reply without a
        // body never enters it.
        for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
          await file.write(piece.value as Uint8Array<ArrayBuffer>);
          received += piece.value.length;
          // The total is -1 when the server names no length.
          onProgress(received, Number(head.headers["content-length"] ?? -1));
        }
      } finally {
        // Also runs after a cancel or a broken stream, so the pieces received so far stay in the
        // file, and the promise still rejects.
        await file.close();
      }
      return { info: () => head };
    };

    return Object.assign(run(), {
      stateChange(listener: typeof onHead) {
        onHead = listener;
      },
      progress(_options: object, listener: typeof onProgress) {
        onProgress = listener;
      },
      cancel: () => stop.abort(),
    });
  },
});

/** A phone's files and its transfers into them. */
export default { fs, config };
