import { Platform, TurboModuleRegistry } from "react-native";
import { toBase64 } from "../../lib/base64";
import { throwIfAborted } from "../../lib/throwIfAborted";
import { assertWhole, partHeaders, readReply } from "./fileReply";
import { noSpace } from "./noSpace";
import type { DeviceFiles, FileChange, FileRequest, ReceivedFile } from "./types";
import { unlessSilent } from "./unlessSilent";

const FOLDER = "velmoria-downloads";
const ANSWER_MS = 60_000;
const NEWS_MS = 500;
/** What arrives in a file of its own first is lost when the app ends meanwhile: no more than so much. */
const PORTION = 256 * 1024 ** 2;
/** While the library copies, the rest of the app waits for its own files. */
const PIECE = 32 * 1024 ** 2;

type Head = { taskId?: string; status: number; headers?: Record<string, string> };
/** The library's types leave out how it tells of a reply's head. */
type Transfer = ReturnType<typeof import("react-native-blob-util")["default"]["fetch"]> & {
  taskId: string;
  stateChange(listener: (head: Head) => void): void;
};
type Watch = { signal: AbortSignal; hear: () => void; judge: (head: Head) => ReturnType<typeof readReply> };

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
  /**
   * There, the system goes on with a transfer while the app sleeps. It hands over the file once it is whole, and tells
   * nothing of the reply: that is asked for before.
   */
  const onApple = Platform.OS === "ios";

  if (!(await fs.isDir(folder))) await fs.mkdir(folder);
  // What the server has needs no place in the phone's backup.
  if (onApple) await blobUtil.ios.excludeFromBackupKey(folder).catch(() => {});

  const size = (path: string) =>
    fs.stat(path).then(
      (file) => Number(file.size) || 0,
      () => 0,
    );

  const space = async () => {
    // Android tells of the storage inside the device and of a card, each in its own words.
    const { free, total, internal_free, internal_total } = (await fs.df()) as Record<string, number | string>;
    return { free: Number(free ?? internal_free), total: Number(total ?? internal_total) };
  };

  /** Of a full device Android says no more than that the transfer was interrupted. */
  const hasRoomFor = async (missing: number) => onApple || !(missing > (await space()).free);

  /** The library changes a file nowhere but at its end, and cuts out less than 2 GB: a new one is put together. */
  const rewrite = async (path: string, length: number, changes: readonly FileChange[] = []) => {
    const [anew, piece] = [`${path}.new`, `${path}.piece`];
    const keep = async (from: number, to: number) => {
      for (let at = from; at < to; at += PIECE) {
        await fs.slice(path, piece, at, Math.min(to, at + PIECE));
        await fs.appendFile(anew, piece, "uri");
      }
    };
    await fs.writeFile(anew, "", "utf8");
    let at = 0;
    for (const change of [...changes].sort((one, other) => one.at - other.at)) {
      await keep(at, change.at);
      await fs.appendFile(anew, toBase64(change.bytes), "base64");
      at = change.at + change.bytes.length;
    }
    await keep(at, length);
    await fs.unlink(piece).catch(() => {});
    await fs.unlink(path);
    await fs.mv(anew, path);
  };

  const cut = async (path: string, bytes: number) => {
    if ((await size(path)) > bytes) await rewrite(path, bytes);
  };

  const start = (request: FileRequest, options: object = {}) =>
    blobUtil.config({ ...options, timeout: ANSWER_MS }).fetch("GET", request.url, partHeaders(request)) as Transfer;

  /** The library tells each transfer of all replies. */
  const onHead = (task: Transfer, listener: (head: Head) => void) =>
    task.stateChange((head) => head.taskId === task.taskId && listener(head));

  const askHead = (request: FileRequest) =>
    new Promise<Head>((resolve, reject) => {
      const task = start(request);
      onHead(task, (head) => {
        resolve(head);
        task.cancel();
      });
      task.catch(reject);
    });

  /** The library writes whatever comes: a reply that isn't wanted ends as soon as its head is there. */
  const fetchInto = async (path: string, request: FileRequest, { signal, hear, judge }: Watch) => {
    const { from, most, onProgress, ...known } = request;
    let reply = onApple && most !== undefined ? judge(await askHead(request)) : undefined;
    if (reply?.taken === false) return;
    throwIfAborted(signal);
    const task = start(request, { path, overwrite: true, IOSBackgroundTask: true, indicator: true });
    const stop = () => void task.cancel();
    signal.addEventListener("abort", stop);
    onHead(task, (head) => {
      reply = judge(head);
      if (!reply.taken) stop();
    });
    task.progress({ interval: NEWS_MS }, (received, expected) => {
      hear();
      const total = most === undefined && expected > 0 ? from + Number(expected) : (known.total ?? null);
      const told = reply ?? { status: 0, taken: true, total, modified: known.modified };
      if (told.taken) onProgress?.(from + Number(received), told);
    });
    const head = (await task).info();
    // The server's file may have been replaced since its head was asked for.
    if (head.status !== reply?.status) judge(head);
  };

  const receive = async (request: FileRequest): Promise<ReceivedFile> => {
    const { name, from } = request;
    const path = from > 0 ? pathOf(`${name}.rest`) : pathOf(name);
    const drop = () => fs.unlink(path).catch(() => {});
    // Where nothing is written before the end, an older file would be taken for what has come.
    await drop();
    let reply: ReturnType<typeof readReply> | undefined;
    const judge = (head: Head) => {
      reply = readReply(request, Number(head.status) || 200, headerOf(head));
      return reply;
    };
    const transfer = unlessSilent(request.signal, (signal, hear) => fetchInto(path, request, { signal, hear, judge }));
    const failure = await transfer.catch((error: unknown) => error);
    const received = reply?.taken ? await size(path) : 0;
    if (from > 0 && received > 0) {
      await cut(pathOf(name), from);
      await fs.appendFile(pathOf(name), path, "uri");
    }
    if (from > 0 || !reply?.taken) await drop();
    if (!reply) throw failure;
    const { length, ...told } = reply;
    // Nobody knows how long a film gets that is converted.
    const missing = told.total ? told.total - from - received : PORTION;
    if (failure && reply.taken) throw (await hasRoomFor(missing)) ? failure : noSpace();
    if (reply.taken) assertWhole(received, length);
    return { ...told, bytes: from + received };
  };

  return {
    kind: "native",
    portion: (from) => (from > 0 || onApple ? PORTION : undefined),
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
      await fs.writeFile(pathOf(name), text, "utf8");
    },
    // Apple's player enters a film in fragments anywhere.
    ...(!onApple && {
      async change(name: string, changes: readonly FileChange[]) {
        const length = await size(pathOf(name));
        if (!(await hasRoomFor(length))) throw noSpace();
        await rewrite(pathOf(name), length, changes);
      },
    }),
    async remove(name) {
      // An earlier run may have left them.
      for (const end of ["rest", "new", "piece"]) await fs.unlink(pathOf(`${name}.${end}`)).catch(() => {});
      await fs.unlink(pathOf(name));
    },
    space,
  };
};
