/*
 * Answers the calls of react-native-blob-util from a map of paths to bytes, which the caller owns
 * and can fill or inspect. Some methods return promises; those that take a callback answer through
 * `reply`. A transfer runs through `receive`, which sends events on its way and stores the file at
 * its end, while `running` holds its abort controller so that `cancelRequest` can find it by task
 * id.
 */
import type { Emit, Run } from "./AppCalls";

type Answer = (...results: unknown[]) => void;
type Options = { path?: string; IOSBackgroundTask?: boolean };
type FilesNeeds = { android: boolean; emit: Emit; run: Run };

/** The module behind react-native-blob-util: the device's files, and transfers into them. */
export const createFiles = (files: Map<string, Buffer>, { android, emit, run }: FilesNeeds) => {
  const running = new Map<string, AbortController>();
  const folders = new Set<string>();
  // The answer comes on a later turn, never within the call itself, and goes through `run`, so
  // that what the app's callback throws is accounted for there.
  const reply = (answer: Answer, ...results: unknown[]) => void setTimeout(() => run(() => answer(...results)));
  const read = (path: string) => {
    const bytes = files.get(path);
    if (!bytes) throw new Error(`ENOENT ${path}`);
    return bytes;
  };

  const receive = async ({ path, IOSBackgroundTask }: Options, taskId: string, url: string, headers: HeadersInit) => {
    const stop = new AbortController();
    running.set(taskId, stop);
    const response = await fetch(url, { headers, signal: stop.signal });
    const { status } = response;
    // Apple's system tells the app nothing of a reply that it takes while the app sleeps.
    const isSilent = !android && IOSBackgroundTask;
    // This is both the event's body and the last part of the final answer, so a silent transfer
    // reveals only its status there, without headers.
    const info = isSilent ? { status } : { taskId, state: "2", status, headers: Object.fromEntries(response.headers) };
    if (!isSilent) emit("ReactNativeBlobUtilState", info);
    const pieces: Uint8Array[] = [];
    let written = 0;
    for await (const piece of response.body as unknown as AsyncIterable<Uint8Array>) {
      pieces.push(piece);
      written += piece.length;
      // Numbers travel as strings, and "-1" stands for a length that the server didn't tell.
      const total = response.headers.get("Content-Length") ?? "-1";
      emit("ReactNativeBlobUtilProgress", { taskId, written: `${written}`, total });
    }
    // The file is stored only when whole: a transfer that is cancelled or breaks off throws in the
    // loop above and leaves what was at the path before. An answer such as 404 doesn't throw, so
    // its body is stored too.
    if (path) files.set(path, Buffer.concat(pieces));
    return info;
  };

  return {
    ReactNativeBlobUtil: {
      getConstants: () => ({ DocumentDir: "/documents" }),
      exists: (path: string, answer: Answer) => reply(answer, files.has(path), folders.has(path)),
      mkdir: async (path: string) => folders.add(path),
      stat: (path: string, answer: Answer) => {
        const size = files.get(path)?.length;
        // Compared with undefined because an empty file has size 0 and still exists.
        return size === undefined ? reply(answer, "ENOENT") : reply(answer, null, { path, size: `${size}` });
      },
      writeFile: async (path: string, encoding: string, data: string, _transform: boolean, append: boolean) => {
        // With "uri" the data is the path of another file, whose bytes are taken; otherwise it is
        // the content itself in the given encoding.
        const added = encoding === "uri" ? read(data) : Buffer.from(data, encoding as BufferEncoding);
        files.set(path, Buffer.concat([...(append ? [files.get(path) ?? Buffer.alloc(0)] : []), added]));
      },
      // For "ascii" the app gets an array of byte values, for other encodings UTF-8 text.
      readFile: async (path: string, encoding: string) =>
        encoding === "ascii" ? [...read(path)] : read(path).toString(),
      slice: async (path: string, target: string, from: number, to: number) => {
        // `subarray` shares memory with its source, so the bytes are copied. The end is exclusive
        // and cut to the file: 4 to 20 of 10 bytes gives 6.
        files.set(target, Buffer.from(read(path).subarray(from, to)));
      },
      mv: (path: string, target: string, answer: Answer) => {
        files.set(target, read(path));
        files.delete(path);
        reply(answer, null, true);
      },
      unlink: (path: string, answer: Answer) => reply(answer, files.delete(path) ? null : "ENOENT"),
      df: (answer: Answer) => reply(answer, null, { internal_free: "6000000000", internal_total: "10000000000" }),
      excludeFromBackupKey: async () => {},
      fetchBlob: (
        options: Options,
        taskId: string,
        _method: string,
        url: string,
        headers: HeadersInit,
        _body: unknown,
        answer: Answer,
      ) => {
        // Nothing is returned to wait for: success and failure, an abort included, both reach the
        // app through `answer`, with the error first. The controller is dropped either way, after
        // which a cancel does nothing.
        receive(options, taskId, url, headers)
          .then(
            (info) => reply(answer, null, "path", options.path, info),
            (error) => reply(answer, String(error)),
          )
          .finally(() => running.delete(taskId));
      },
      cancelRequest: (taskId: string) => running.get(taskId)?.abort(),
    },
  };
};
