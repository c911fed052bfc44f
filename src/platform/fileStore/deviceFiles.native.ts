import { TurboModuleRegistry } from "react-native";
import { assertWhole, partHeaders, readReply } from "./fileReply";
import type { DeviceFiles, FileRequest, ReceivedFile } from "./types";

const FOLDER = "velmoria-downloads";
/** Without a word from the server for so long, a transfer has failed. */
const SILENCE_MS = 60_000;
const NEWS_MS = 500;
/** What comes behind a kept part arrives in a file of its own first: so much is lost when the app ends meanwhile. */
const PORTION = 256 * 1024 ** 2;

type Head = { status: number; headers: Record<string, string> };
/** The library's types leave out how it tells of a reply's head. */
type Transfer = ReturnType<typeof import("react-native-blob-util")["default"]["fetch"]> & {
  stateChange(listener: (head: Head) => void): void;
};

const headerOf =
  ({ headers }: Head) =>
  (wanted: string) =>
    Object.entries(headers ?? {}).find(([name]) => name.toLowerCase() === wanted.toLowerCase())?.[1];

/** The library can't even be loaded where the app was installed without its native part. */
const loadLibrary = async () => {
  if (!TurboModuleRegistry.get("ReactNativeBlobUtil")) {
    throw new Error("Downloads need the native file-transfer module, which this build lacks.");
  }
  return (await import("react-native-blob-util")).default;
};

/** Files in the app's private folder. */
export const openDeviceFiles = async (): Promise<DeviceFiles> => {
  const blobUtil = await loadLibrary();
  const { fs } = blobUtil;
  const folder = `${fs.dirs.DocumentDir}/${FOLDER}`;
  const pathOf = (name: string) => `${folder}/${name}`;

  const ensureFolder = async () => {
    if (await fs.isDir(folder)) return;
    try {
      await fs.mkdir(folder);
    } catch (error) {
      // Somebody else may have made it meanwhile.
      if (!(await fs.isDir(folder))) throw error;
    }
  };

  const size = (path: string) =>
    fs.stat(path).then(
      (file) => Number(file.size) || 0,
      () => 0,
    );

  /** The library can't shorten a file in place. */
  const cut = async (path: string, bytes: number) => {
    if ((await size(path)) <= bytes) return;
    await fs.slice(path, `${path}.part`, 0, bytes);
    await fs.unlink(path);
    await fs.mv(`${path}.part`, path);
  };

  /** The library writes whatever comes: a reply that isn't wanted ends as soon as its head is there. */
  const fetchInto = (path: string, request: FileRequest) => {
    const { url, from, signal, onProgress } = request;
    let reply: ReturnType<typeof readReply> | undefined;
    const options = { path, overwrite: true, IOSBackgroundTask: true, indicator: true, timeout: SILENCE_MS };
    const task = blobUtil.config(options).fetch("GET", url, partHeaders(request)) as Transfer;
    const judge = (head: Head) => {
      reply = readReply(request, Number(head.status) || 200, headerOf(head));
      return reply;
    };
    const stop = () => void task.cancel();
    task.stateChange((head) => !judge(head).taken && stop());
    task.progress({ interval: NEWS_MS }, (received, expected) => {
      // Android tells of a reply's head only when all of it has come.
      const total = request.most === undefined && expected > 0 ? from + Number(expected) : (request.total ?? null);
      const { taken, ...known } = reply ?? { status: 0, taken: true, total, modified: request.modified };
      if (taken) onProgress?.(from + Number(received), { taken, ...known });
    });
    signal?.addEventListener("abort", stop);
    const ended = task
      .then((response) => void (reply ?? judge(response.info())))
      .finally(() => signal?.removeEventListener("abort", stop));
    return { ended, reply: () => reply };
  };

  const receive = async (request: FileRequest): Promise<ReceivedFile> => {
    await ensureFolder();
    const { name, from } = request;
    const path = from > 0 ? pathOf(`${name}.rest`) : pathOf(name);
    const { ended, reply: head } = fetchInto(path, request);
    const failure = await ended.then(
      () => undefined,
      (error: unknown) => error,
    );
    const reply = head();
    const received = reply?.taken ? await size(path) : 0;
    if (from > 0) {
      if (received > 0) {
        await cut(pathOf(name), from);
        await fs.appendFile(pathOf(name), path, "uri");
      }
      await fs.unlink(path).catch(() => {});
    } else if (reply && !reply.taken) await fs.unlink(path).catch(() => {});
    if (!reply || (failure && reply.taken)) throw failure;
    const { length, ...told } = reply;
    if (reply.taken) assertWhole(received, length);
    return { ...told, bytes: from + received };
  };

  return {
    kind: "native",
    portion: (from) => (from > 0 ? PORTION : undefined),
    receive,
    size: (name) => size(pathOf(name)),
    address: async (name) => ((await fs.exists(pathOf(name))) ? `file://${pathOf(name)}` : null),
    readText: (name) => fs.readFile(pathOf(name), "utf8"),
    async readBytes(name, from, to) {
      // Several parts may be read at the same time.
      const part = pathOf(`${name}.${from}`);
      await fs.slice(pathOf(name), part, from, to);
      try {
        return Uint8Array.from((await fs.readFile(part, "ascii")) as number[]);
      } finally {
        await fs.unlink(part);
      }
    },
    async writeText(name, text) {
      await ensureFolder();
      await fs.writeFile(pathOf(name), text, "utf8");
    },
    async remove(name) {
      await fs.unlink(pathOf(`${name}.rest`)).catch(() => {}); // an earlier run may have left it
      await fs.unlink(pathOf(name));
    },
    async space() {
      // Android tells of the storage inside the device and of a card, each in its own words.
      const { free, total, internal_free, internal_total } = (await fs.df()) as Record<string, number | string>;
      return { free: Number(free ?? internal_free), total: Number(total ?? internal_total) };
    },
  };
};
