/** Writes files of the site's private file system: only workers may do that piece by piece. */
import { assertWhole, partHeaders, readReply } from "./fileReply";
import { noSpace } from "./noSpace";
import { type Folder, openFolder, whileBusy } from "./privateFolder";
import type { FileChange, FileReply, FileRequest, ReceivedFile } from "./types";
import { unlessSilent } from "./unlessSilent";

/** The part of a file's handle that browsers offer to workers alone. */
type SyncFile = {
  getSize(): number;
  truncate(size: number): void;
  write(bytes: Uint8Array, options: { at: number }): number;
  flush(): void;
  close(): void;
};
type SyncFileHandle = { createSyncAccessHandle(): Promise<SyncFile> };

/**
 * A request crosses to the worker by cloning, which functions and signals don't survive, so both
 * are left out; a "stop" order and progress news stand in for them. "try" only opens, flushes and
 * closes a file, which shows whether this browser can write at all.
 */
export type WorkerTask =
  | { kind: "receive"; request: Omit<FileRequest, "signal" | "onProgress"> }
  | { kind: "write"; name: string; text: string }
  | { kind: "change"; name: string; changes: readonly FileChange[] }
  | { kind: "try" };
export type WorkerOrder = { id: number; task: WorkerTask } | { id: number; stop: true };
/**
 * A task may send progress many times, then ends with exactly one answer or error under its id.
 */
export type WorkerNews =
  | { id: number; progress: number; reply: FileReply }
  | { id: number; answer: ReceivedFile | undefined }
  | { id: number; error: { name: string; message: string } };

/**
 * Pieces from the network are gathered to 4 MiB before they are written; each transfer holds one
 * buffer of this size.
 */
const TOGETHER = 4 * 1024 ** 2;
const NEWS_MS = 250;

const scope = globalThis as unknown as {
  postMessage(news: WorkerNews): void;
  addEventListener(event: "message", listener: (message: { data: WorkerOrder }) => void): void;
};

/**
 * The promise itself is kept, so tasks that start together share one opening.
 */
let folder: Promise<Folder> | undefined;

const open = async (name: string) => {
  folder ??= openFolder();
  const handle = await (await folder).getFileHandle(name, { create: true });
  // A page that was just reloaded may still hold the file for a moment.
  return whileBusy(() => (handle as unknown as SyncFileHandle).createSyncAccessHandle());
};

const writeAt = (file: SyncFile, bytes: Uint8Array, at: number) => {
  // On a full disk Firefox writes less than it was given, and calls that a success.
  if (file.write(bytes, { at }) < bytes.length) throw noSpace();
};

/**
 * Closing must happen even when the work throws, or the file would stay locked to every later
 * task.
 */
const change = async (name: string, work: (file: SyncFile) => void) => {
  const file = await open(name);
  try {
    work(file);
    file.flush();
  } finally {
    file.close();
  }
};

/**
 * The reply is judged before the file is opened, so a refused one leaves the kept bytes untouched.
 * With `from` 100 and 50 bytes received, it answers 150.
 */
const receive = async (id: number, request: FileRequest, hear: () => void): Promise<ReceivedFile> => {
  const { name, url, from, signal } = request;
  const response = await fetch(url, { headers: partHeaders(request), cache: "no-store", signal });
  const { length, ...reply } = readReply(request, response.status, (header) => response.headers.get(header));
  if (!reply.taken || !response.body) {
    response.body?.cancel().catch(() => {});
    return { ...reply, taken: false, bytes: from };
  }

  const file = await open(name);
  const pieces = new Uint8Array(TOGETHER);
  let written = from;
  let waiting = 0;
  let toldAt = 0;
  const writeWaiting = () => {
    if (waiting > 0) writeAt(file, pieces.subarray(0, waiting), written);
    written += waiting;
    waiting = 0;
  };
  // Splits a piece where the buffer fills up. With 10 bytes of room and a piece of 25, the first
  // 10 complete the buffer and are written, and 15 wait at its start.
  const take = (bytes: Uint8Array) => {
    for (let start = 0; start < bytes.length; ) {
      const part = bytes.subarray(start, start + TOGETHER - waiting);
      pieces.set(part, waiting);
      waiting += part.length;
      start += part.length;
      if (waiting === TOGETHER) writeWaiting();
    }
  };
  const tell = () => {
    if (Date.now() - toldAt < NEWS_MS) return;
    toldAt = Date.now();
    // Counts bytes that still wait in the buffer, so this can run ahead of the file.
    scope.postMessage({ id, progress: written + waiting, reply });
  };

  try {
    // Drops whatever stood behind the kept part, so no old tail can follow the new bytes.
    file.truncate(from);
    const reader = response.body.getReader();
    try {
      for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
        hear();
        take(piece.value);
        tell();
      }
    } finally {
      reader.cancel().catch(() => {});
      // Also runs when reading fails or is stopped: what had arrived gets written, and a later
      // request can go on from there.
      writeWaiting();
      file.flush();
    }
  } finally {
    file.close();
  }
  // Checked after closing, so a reply that ended early still leaves its bytes in the file.
  assertWhole(written - from, length);
  return { ...reply, bytes: written };
};

const perform = async (id: number, task: WorkerTask, stop: AbortController) => {
  if (task.kind === "receive") {
    const { request } = task;
    return unlessSilent(stop.signal, (signal, hear) => receive(id, { ...request, signal }, hear));
  }
  if (task.kind === "try") return change("try", () => {});
  if (task.kind === "change") {
    return change(task.name, (file) => {
      // After a failed write the file is cut back to this length; bytes already replaced below it
      // stay replaced.
      const size = file.getSize();
      try {
        for (const { at, bytes } of task.changes) writeAt(file, bytes, at);
      } catch (error) {
        file.truncate(size); // of what doesn't fit, nothing stays behind the rest
        throw error;
      }
    });
  }
  return change(task.name, (file) => {
    // Without this, a shorter text would keep the end of a longer one.
    file.truncate(0);
    writeAt(file, new TextEncoder().encode(task.text), 0);
  });
};

const running = new Map<number, AbortController>();

scope.addEventListener("message", async ({ data }) => {
  const { id } = data;
  // A stop gets no answer of its own: the stopped task reports its failure. For a task that has
  // ended, nothing happens.
  if ("stop" in data) return running.get(id)?.abort();
  const stop = new AbortController();
  // Registered before the first await, so a stop sent right behind the task finds it.
  running.set(id, stop);
  try {
    scope.postMessage({ id, answer: (await perform(id, data.task, stop)) ?? undefined });
  } catch (error) {
    const { name, message } = error as Error;
    // A full disk gets one name, whether the browser threw or just wrote too little.
    const told = name === "QuotaExceededError" ? noSpace() : { name, message };
    scope.postMessage({ id, error: { name: told.name, message: told.message } });
  } finally {
    running.delete(id);
  }
});
