// @vitest-environment node
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterEach, expect, test } from "vitest";
import { memoryFiles } from "../../../platform/testing/memoryFiles";
import { createDownloadStorage } from "./createDownloadStorage";
import type { TransferRequest } from "./DownloadStorage";

const CANT_RESUME = "The server can't resume this download; retry to start it again.";
const OLD = "Fri, 01 Jan 2027 10:00:00 GMT";
const NEW = "Sat, 02 Jan 2027 10:00:00 GMT";
/**
 * How many bytes the files in memory ask for at a time when a transfer goes in parts.
 */
const PORTION = 1000;

/**
 * The seed tells two files apart, and the shifted place varies the pattern, so that misplaced
 * bytes show. At place 300, seed 7 gives 2101 % 251 = 93, and seed 11 gives 38.
 */
const film = (length: number, seed = 7) =>
  Uint8Array.from({ length }, (_, place) => (place * seed + (place >> 8)) % 251);

type Hosted = {
  bytes: Uint8Array;
  modified?: string;
  type?: string;
  ranges?: boolean;
  status?: number;
  /**
   * After this many bytes of an answer the connection is cut, though its header promised the full
   * length.
   */
  cutAfter?: number;
};

const closing: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list too, so a server isn't closed again after the next test.
  for (const close of closing.splice(0)) close();
});

/** A server with one file, which a test may change at any time. */
const host = async (file: Hosted) => {
  // The `Range` header of each request in order, undefined where the whole file was asked for.
  const asked: (string | undefined)[] = [];
  const answer = ({ headers }: IncomingMessage, reply: ServerResponse) => {
    asked.push(headers.range);
    // Read anew for each request, so that a test's changes to `file` hold from the next one on. A
    // field set to undefined gets its default back.
    const { bytes, modified, type = "video/mp4", ranges = true, status, cutAfter } = file;
    reply.setHeader("Content-Type", type);
    if (modified) reply.setHeader("Last-Modified", modified);
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? "") ?? [];
    // With `If-Range`, a part is sent only while the date is still the same; otherwise the whole
    // file comes with status 200.
    const isSame = !headers["if-range"] || headers["if-range"] === modified;
    const start = Number(from ?? 0);
    const isPart = ranges && isSame && from !== undefined;
    // The end of a range is inclusive, hence the 1: `bytes=1000-1999` brings 1000 bytes.
    const body = isPart ? bytes.slice(start, to ? Number(to) + 1 : undefined) : bytes;
    // A range that starts at the end or behind it has nothing to send, as from byte 2000 of a file
    // with 2000 bytes.
    if (isPart && start >= bytes.length)
      return reply.writeHead(416, { "Content-Range": `bytes */${bytes.length}` }).end();
    if (isPart) reply.setHeader("Content-Range", `bytes ${start}-${start + body.length - 1}/${bytes.length}`);
    reply.writeHead(status ?? (isPart ? 206 : 200), { "Content-Length": body.length });
    if (cutAfter === undefined || cutAfter >= body.length) return reply.end(body);
    reply.write(body.slice(0, cutAfter), () => reply.socket?.destroySoon());
  };
  // Port 0 lets the system choose a free one, which the address tells once the server listens.
  const server = createServer(answer).listen(0, "127.0.0.1");
  await new Promise((resolve) => server.on("listening", resolve));
  closing.push(() => server.close());
  return { file, asked, url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/` };
};

/** A download that goes on with what it has noted, as its record does. */
const setUp = async (hosted: Hosted) => {
  const server = await host(hosted);
  const { files, held } = memoryFiles(PORTION);
  const storage = createDownloadStorage(files);
  const noted: Pick<TransferRequest, "resumeFrom" | "totalBytes" | "modified"> = { resumeFrom: 0 };
  const download = (changes: Partial<TransferRequest> = {}) =>
    storage.download({
      url: server.url,
      fileKey: "a|film",
      inParts: true,
      signal: new AbortController().signal,
      // Each report replaces the notes, and the next `download` starts from them. What a test
      // passes in `changes` comes last and wins, even over this function.
      onProgress: (bytes, totalBytes, modified) =>
        Object.assign(noted, { resumeFrom: bytes, totalBytes: totalBytes ?? undefined, modified }),
      ...noted,
      ...changes,
    });
  return { ...server, storage, held, noted, download, kept: () => held.get("a_film") };
};

test("a transfer that is cut again and again ends with the same bytes", async () => {
  const bytes = film(3500);
  const { file, download, kept, noted, asked } = await setUp({ bytes, modified: OLD, cutAfter: 700 });
  // Each run gets 700 bytes of the 1000 it asks for, so three runs leave 2100.
  for (let cut = 0; cut < 3; cut += 1) await expect(download()).rejects.toThrow();
  expect(kept()?.length).toBeGreaterThan(700);
  // The last count isn't always noted before the app ends.
  noted.resumeFrom -= 300;
  file.cutAfter = undefined;
  expect(await download()).toBe(3500);
  expect(kept()).toEqual(bytes);
  // The notes went back from 2100 to 1800, so the next part starts there and overlaps what is kept
  // by 300 bytes.
  expect(asked).toContain("bytes=1800-2799");
});

// In each case the server answers a request for the rest with its whole file and status 200, which
// must not be added behind the 600 bytes that are there.
test.each<[string, Partial<Hosted>]>([
  ["another file of the same length", { bytes: film(3000, 11), modified: NEW }],
  ["a file without a date, of another length", { bytes: film(2900, 11), modified: undefined }],
  ["a server that sends all or nothing", { ranges: false }],
])("bytes of two files are never mixed: %s", async (_what, changes) => {
  const { file, download, kept } = await setUp({ bytes: film(3000), modified: OLD, cutAfter: 600 });
  await expect(download()).rejects.toThrow();
  Object.assign(file, changes, { cutAfter: undefined });
  await expect(download()).rejects.toThrow(CANT_RESUME);
  expect(kept()).toBeUndefined();
  // The start is the smaller of the noted count and the size of the kept file. That file is gone,
  // so this run begins at 0 whatever the notes say.
  await download();
  expect(kept()).toEqual(file.bytes);
});

test("a file whose end was reached before is whole", async () => {
  const { download, held } = await setUp({ bytes: film(2000), modified: OLD });
  held.set("a_film", film(2000));
  // The server answers 416 to a request from byte 2000. No length is known here, so the matching
  // date is what makes this the end.
  expect(await download({ resumeFrom: 2000, modified: OLD })).toBe(2000);
  // Longer than the server's file: it must be another one.
  held.set("a_film", film(2500));
  // Without a date the length decides: 2600 were promised and 2500 are held, so the 416 can't mean
  // that the file is complete.
  await expect(download({ resumeFrom: 2500, totalBytes: 2600, modified: undefined })).rejects.toThrow(CANT_RESUME);
});

test.each<[string, Partial<Hosted>, string]>([
  ["a refusal", { status: 503 }, "Download failed (503)."],
  [
    "the page of a hotel's network",
    { type: "text/html" },
    "Something between you and the server answered in its place.",
  ],
])("%s leaves what is kept alone", async (_what, changes, message) => {
  const { file, download, kept } = await setUp({ bytes: film(3000), modified: OLD });
  Object.assign(file, changes);
  await expect(download()).rejects.toThrow(message);
  expect(kept()).toBeUndefined();
  // Now 500 bytes get through, so that the same refusal can be tried with something to lose.
  Object.assign(file, { status: undefined, type: undefined, cutAfter: 500 });
  await expect(download()).rejects.toThrow();
  const before = kept();
  Object.assign(file, changes);
  // Neither answer may lead to a removal: 503 says nothing about the file, and a page is
  // recognised before bytes are taken for those of another file.
  await expect(download()).rejects.toThrow(message);
  expect(kept()).toEqual(before);
});

test("a stop says that the download is paused, and keeps what had come", async () => {
  const { download, kept } = await setUp({ bytes: film(3000), modified: OLD });
  const stop = new AbortController();
  // The stop comes with the first report of 1000 bytes or more, which is the end of the first
  // part, so exactly 1000 are kept.
  const stopped = download({ signal: stop.signal, onProgress: (bytes) => bytes >= 1000 && stop.abort() });
  await expect(stopped).rejects.toMatchObject({ name: "AbortError", message: "Download paused." });
  expect(kept()?.length).toBe(1000);
  // A signal that was stopped beforehand ends the transfer before the server is asked.
  await expect(download({ signal: AbortSignal.abort() })).rejects.toThrow("Download paused.");
});

test("a picture that can't be had whole isn't kept", async () => {
  const { file, storage, url, held } = await setUp({ bytes: film(900), type: "image/jpeg" });
  expect(await storage.saveUrl("p-1.jpg", url)).toBe(true);
  file.cutAfter = 300;
  // The second try writes to the same name from byte 0. When it breaks off after 300 of 900 bytes,
  // the file is removed, and the whole picture saved before goes with it.
  expect(await storage.saveUrl("p-1.jpg", url)).toBe(false);
  expect(held.size).toBe(0);
  expect(await storage.getPlaybackUrl("p-1.jpg", "image/jpeg")).toBeNull();
});
