// @vitest-environment node
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { createSampleServer, type SampleServer } from "../../../../server/createSampleServer";
import { createJellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../../jellyfin/items";
import { noSpace } from "../../../platform/fileStore/noSpace";
import type { PlayingDevice } from "../../../platform/media/types";
import { memoryFiles } from "../../../platform/testing/memoryFiles";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import { videoStreamOf } from "../../../playback/decision/videoTraits";
import { saveSignIn } from "../../../session/openSession";
import { createTestServices } from "../../../session/testing/createTestServices";
import { createDownloadsStore } from "../records/createDownloadsStore";
import { createDownloadStorage } from "../storage/createDownloadStorage";
import { createDownloadEngine } from "./createDownloadEngine";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

const PHONE = { kind: "native" } as PlayingDevice;

/** A device on which Ada has signed in. */
const setUp = async (device = PHONE) => {
  // The tests share one server, so whatever the test before set on it has to go first.
  server.control.reset({});
  const services = await createTestServices();
  const identity = {
    serverUrl: server.url,
    appName: "Velmoria",
    appVersion: "1",
    deviceName: "Desk",
    deviceId: "desk",
  };
  // Signs in at the sample server for a token that it accepts, then saves the sign-in, so that the
  // engine finds its client and its owner through `services`.
  const { AccessToken: token, User } = await createJellyfinClient(identity).authenticate("Ada", "ada");
  const user = { userId: User.Id, userName: "Ada", isAdmin: true };
  await saveSignIn(services, { ...identity, ...user, token });

  const store = createDownloadsStore({ storage: memoryStorage() });
  await store.getState().whenLoaded();
  // `held` has the stored bytes by file key. Tests look into it, and also delete from it or add to
  // it behind the engine's back.
  const { files, held } = memoryFiles(4 * 1024 ** 2);
  const storage = createDownloadStorage(files);
  // Another engine over the same store and files is what an app finds when it is opened again.
  const openAgain = () =>
    createDownloadEngine({
      store,
      services,
      getDownloadStorage: async () => storage,
      device: () => device,
      // Settles at once, as if no other tab were transferring.
      holdTransfers: async () => {},
    });
  // Not started here: each test calls `initDownloads` itself, some of them only after they have
  // queued films and changed the records.
  const engine = openAgain();
  const client = services.getJellyfinClient();
  // The media sources are needed by the helpers below, which choose films by container and codec.
  // The format is compared with the start of a text such as `mkv h264`, so `mkv` fits any codec
  // and `mkv hevc` just the one.
  const { Items } = await client.getItems({ userId: User.Id, includeItemTypes: "Movie", fields: "MediaSources" });
  const versionOf = (item: JellyfinItem, format: string) =>
    item.MediaSources?.find((source) => `${source.Container} ${videoStreamOf(source)?.Codec}`.startsWith(format))?.Id;
  /** The films that have such a version, by their place. */
  const request = (place: number, changes = {}, container = "mkv") => ({
    item: Items.filter((item) => versionOf(item, container))[place]!,
    mediaSourceId: versionOf(Items.filter((item) => versionOf(item, container))[place]!, container),
    quality: "original" as const,
    audioLanguage: "",
    subtitleLanguages: ["en"],
    burnInImageSubtitles: false,
    ...changes,
  });
  // Reads the state anew on each call, as polling would otherwise look at the same old list.
  const all = () => store.getState().downloads;
  const statuses = () => all().map(({ status }) => status);
  return { services, store, engine, openAgain, files, held, request, all, statuses };
};

/**
 * Counts original files and conversions alike, since the pattern fits both `/stream` and
 * `/stream.mp4`.
 */
const streams = () => server.requests().filter(({ url }) => /\/stream/i.test(url)).length;

test("a film comes with its subtitles, and is asked for once however often it is queued", async () => {
  const { engine, request, all, held, statuses } = await setUp();
  engine.initDownloads();
  // Both calls begin before either has ended, so they compete for the same film. Either may win,
  // hence the sorting: one queues it and the other skips it.
  const results = await Promise.all([engine.queueDownloads([request(0)]), engine.queueDownloads([request(0)])]);
  expect(results.map(({ queued, skipped }) => [queued, skipped]).sort()).toEqual([
    [0, 1],
    [1, 0],
  ]);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed"]);
  const [record] = all();
  // The total has to equal the bytes that were really stored, and no speed may linger once the
  // transfer is over.
  expect(record).toMatchObject({ totalBytes: held.get(record!.fileKey)?.length, speedBps: undefined });
  expect(record!.subtitles).toMatchObject([{ status: "completed", language: "eng" }]);
  expect(held.has(record!.posterKey!)).toBe(true);
  // A finished download counts as well, so asking a third time is skipped rather than fetched
  // again.
  expect(await engine.queueDownloads([request(0)])).toMatchObject({ skipped: 1 });
});

test("a pause holds one, the next runs meanwhile, and both end whole", async () => {
  const { engine, request, all, statuses } = await setUp();
  await engine.queueDownloads([request(0), request(1)]);
  const [first, second] = all().map(({ id }) => id);
  // Slows the answer, so that the first film is still downloading when the pause comes.
  server.control.fault({ path: "/Videos/*/stream", delayMs: 400 });
  engine.initDownloads();
  // One film transfers at a time: the second waits in the queue until the pause frees the place.
  await expect.poll(statuses).toEqual(["downloading", "queued"]);
  engine.pauseDownload(first!);
  await expect.poll(statuses).toEqual(["paused", "downloading"]);
  engine.resumeDownload(first!);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed", "completed"]);
  expect(second).toBeDefined();
});

test("what another tab pauses or deletes stops here", async () => {
  const { engine, request, store, held, statuses, all } = await setUp();
  server.control.fault({ path: "/Videos/*/stream", delayMs: 600 });
  engine.initDownloads();
  await engine.queueDownloads([request(0)]);
  await expect.poll(statuses).toEqual(["downloading"]);
  // Writes to the store without calling `pauseDownload`, which is how another tab's change shows
  // up here. The resume right after it must still lead back to downloading.
  store.getState().patch(all()[0]!.id, { status: "paused" });
  engine.resumeDownload(all()[0]!.id);
  await expect.poll(statuses).toEqual(["downloading"]);
  await engine.deleteDownload(all()[0]!.id);
  // Neither the record nor any file may remain, although the transfer was under way when the
  // deletion came.
  expect([all(), [...held.keys()]]).toEqual([[], []]);
});

test("what a lost connection cut short goes on by itself, and the others follow", async () => {
  const { engine, request, all, statuses, held } = await setUp();
  // Cuts the first transfer once, after 3,000,000 bytes. The server goes offline only when
  // `breaks` shows that the engine has noticed, so the cut and the outage are two separate
  // troubles.
  server.control.fault({ path: "/Videos/*/stream", cutAfter: 3_000_000, times: 1 });
  engine.initDownloads();
  await engine.queueDownloads([request(0), request(1, { quality: "720p" })]);
  await expect.poll(() => all()[0]?.breaks).toBeDefined();
  server.control.offline();
  // Runs while the poll below is waiting, whose 25 seconds have to cover the 4 offline, the
  // restart and both downloads.
  setTimeout(() => {
    server.control.restart({ ms: 2000 }); // it greets before it answers
    server.control.online();
  }, 4000);
  await expect.poll(statuses, { timeout: 25_000 }).toEqual(["completed", "completed"]);
  // Checks the original and the converted film alike: a part lost or written twice would make the
  // lengths differ.
  for (const { fileKey, totalBytes } of all()) expect(held.get(fileKey)?.length).toBe(totalBytes);
});

test("a refused transfer says why, as does one that breaks off again and again", async () => {
  const { engine, request, store, all, statuses } = await setUp();
  // The first film is refused outright. The second is a conversion, fetched from `stream.mp4`, and
  // meets the cut instead, so each fails in its own way.
  server.control.fault({ path: "/Videos/*/stream", status: 403, times: 1 });
  server.control.fault({ path: "/Videos/*/stream.mp4", cutAfter: 1_000_000, times: 1 });
  await engine.queueDownloads([request(0), request(1, { quality: "720p" })]);
  // Starts the count at 2, so that a single cut is enough to fail. From a fresh count, the
  // conversion would begin again by itself, as a later test shows.
  store.getState().patch(all()[1]!.id, { breaks: 2 });
  engine.initDownloads();
  await expect.poll(statuses).toEqual(["failed", "failed"]);
  expect(all().map(({ error }) => error)).toEqual(["Download failed (403).", expect.stringMatching(/^[A-Z].*\.$/)]);
  // Both faults were set for one time only, so the resumed downloads meet a server that answers
  // normally.
  for (const { id } of all()) engine.resumeDownload(id);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed", "completed"]);
});

test("what the browser has cleared can be downloaded again, and what no list names any more makes room", async () => {
  const first = await setUp();
  first.engine.initDownloads();
  await first.engine.queueDownloads([first.request(0)]);
  await expect.poll(first.statuses, { timeout: 15_000 }).toEqual(["completed"]);
  const { held, all, statuses } = first;
  const { fileKey, posterKey = "", subtitles } = all()[0]!;
  const keys = [fileKey, posterKey, subtitles[0]!.fileKey];
  // Takes the files away while the record still says completed. `v-gone.mp4` is the opposite case,
  // a file that no record names.
  for (const key of keys) held.delete(key);
  held.set("v-gone.mp4", new Uint8Array(9));

  // The missing files are noticed by an engine that starts, so a second one is opened over the
  // same store.
  const next = first.openAgain();
  next.initDownloads();
  await expect.poll(statuses).toEqual(["failed"]);
  expect(all()[0]!.error).toMatch(/has cleared the file/);
  await expect.poll(() => held.has("v-gone.mp4")).toBe(false);
  next.resumeDownload(all()[0]!.id);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed"]);
  // The film, its poster and its subtitles must all be back under the keys that they had before.
  expect(keys.filter((key) => !held.has(key))).toEqual([]);
});

test("a film that doesn't fit leaves its room to the next one", async () => {
  const { engine, request, files, held, all, statuses } = await setUp();
  const { receive } = files;
  // Fails for one stream only. It puts the real `receive` back first, lets the bytes be stored and
  // then throws, so that the failed film leaves something to clear away and the second film
  // arrives as usual. Requests without `/stream` in their address go straight through.
  files.receive = async (wanted) => {
    if (!wanted.url.includes("/stream")) return receive(wanted);
    files.receive = receive;
    await receive(wanted);
    throw noSpace();
  };
  engine.initDownloads();
  await engine.queueDownloads([request(0), request(1)]);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["failed", "completed"]);
  // The progress is back at 0 and the file is gone, which is what gives the next film its room.
  expect(all()[0]).toMatchObject({ bytesDownloaded: 0, error: "There is no space left on this device." });
  expect(held.has(all()[0]!.fileKey)).toBe(false);
});

test("a film that ends before its subtitles do is whole once a second conversion ends there, too", async () => {
  const { engine, request, store, all, statuses } = await setUp();
  await engine.queueDownloads([request(0, { quality: "720p" })]);
  // Notes a runtime far longer than the film, so the first conversion looks as if it had ended
  // early. The second ends at the same place, which is then taken for the film's real end: hence
  // exactly two requests below.
  store.getState().patch(all()[0]!.id, { runtimeSec: 9999 });
  engine.initDownloads();
  await expect.poll(statuses, { timeout: 25_000 }).toEqual(["completed"]);
  expect(server.requests().filter(({ url }) => url.includes("/stream.mp4"))).toHaveLength(2);
});

test("a film whose subtitles alone were missing when the app ended isn't fetched again", async () => {
  const { engine, request, store, all, statuses } = await setUp();
  engine.initDownloads();
  await engine.queueDownloads([request(0)]);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed"]);
  const before = streams();
  // Puts the finished record back in the queue while the film's file is still held. The running
  // engine picks up the change from the store, and an unchanged count of streams shows that it
  // used the file it had.
  store.getState().patch(all()[0]!.id, { status: "queued", completedAt: undefined });
  await expect.poll(statuses).toEqual(["completed"]);
  expect(streams()).toBe(before);
});

// The last value is what the conversion's `AllowVideoStreamCopy` holds: undefined if no conversion
// was requested, null if one was requested without that parameter, and `false` if the picture has
// to be encoded anew.
test.each([
  ["mp4", { quality: "original", resumable: true }, undefined],
  // Only its container stands in the way: the picture stays as it is.
  ["mkv h264", { quality: "original", resumable: false }, null],
  ["mkv hevc", { quality: "1080p", resumable: false }, "false"],
])("of a film as %s, a browser gets a file that it can play", async (format, copy, mayCopy) => {
  const browser: PlayingDevice = { kind: "browser", media: {}, distrustsAudio: false };
  const { engine, request, all, statuses } = await setUp(browser);
  engine.initDownloads();
  await engine.queueDownloads([request(0, {}, format)]);
  // Looked at before the download ends, because how the copy comes is settled when it is queued.
  expect(all()).toMatchObject([copy]);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed"]);
  const converted = server.requests().find(({ url }) => url.includes("/stream.mp4"));
  expect(converted && new URL(converted.url, server.url).searchParams.get("AllowVideoStreamCopy")).toBe(mayCopy);
});

// The phone can pick the French sound while playing, so it gets the server's own file, which is
// resumable. The browser would play whichever sound comes first, so its file has to be made for
// it, though the quality stays original.
test.each([
  ["a phone, whose player chooses the sound", PHONE, true],
  ["a browser, which plays the first", { kind: "browser", media: {}, distrustsAudio: false }, false],
] as const)("a film with other sounds than the wanted one comes to %s", async (_, device, resumable) => {
  const { engine, request, all } = await setUp(device);
  await engine.queueDownloads([request(0, { audioLanguage: "French" }, "mp4")]);
  expect(all()).toMatchObject([{ quality: "original", resumable, spokenLanguage: "fra" }]);
});

test("an account that may have nothing converted gets no film without its picture", async () => {
  const browser: PlayingDevice = { kind: "browser", media: {}, distrustsAudio: false };
  const { engine, request, all } = await setUp(browser);
  server.control.behave({ copiesPictures: true });
  const quality = "720p";
  const { errors } = await engine.queueDownloads([request(0, { quality }, "mp4"), request(2, { quality })]);
  // Both asked for 720p. The MP4 film plays as it is and falls back to the original; the other
  // would need a conversion, so it gets an error and no record.
  expect(all().map((record) => record.quality)).toEqual(["original"]);
  expect(errors).toEqual([expect.stringMatching(/your account may not have it converted\.$/)]);
});

test("a conversion that broke off begins anew, with the sound that was asked for, and leaves nothing behind", async () => {
  const { engine, request, statuses } = await setUp();
  // The cut comes in the middle of a conversion, which can't be resumed, so a second one has to
  // start from the beginning.
  server.control.fault({ path: "/Videos/*/stream.mp4", cutAfter: 1_000_000, times: 1 });
  engine.initDownloads();
  await engine.queueDownloads([request(0, { quality: "720p", audioLanguage: "French" })]);
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["completed"]);
  const asked = (pattern: RegExp) => server.requests().filter(({ url }) => pattern.test(url)).length;
  // Both attempts must name the same sound; a second request without it could finish in another
  // language.
  expect(asked(/stream\.mp4\?.*AudioStreamIndex=4/)).toBe(2);
  // Each of the two conversions is ended on the server by a request of its own. Polled, as the
  // last of them may come after the status has changed.
  await expect.poll(() => asked(/ActiveEncodings/)).toBe(2);
});

test("an account that may not download is told so, and the others in the queue go on", async () => {
  const { engine, request } = await setUp();
  // Denies the right on this item alone. The call still resolves, naming the film in `errors`, and
  // the other film is queued.
  const item = { ...request(0).item, CanDownload: false };
  expect(await engine.queueDownloads([request(0, { item }), request(1)])).toEqual({
    queued: 1,
    skipped: 0,
    errors: [`${item.Name}: your account may not download from this server`],
  });
});

test("nothing runs for somebody whose sign-in has ended, and the next one goes first", async () => {
  const { engine, request, services, store, all, statuses } = await setUp();
  await engine.queueDownloads([request(0), request(1)]);
  // Gives the first record to a user without a sign-in on this device. It has to stay queued,
  // without failing and without holding up the one behind it.
  store.getState().patch(all()[0]!.id, { userId: "ben" });
  engine.initDownloads();
  await expect.poll(statuses, { timeout: 15_000 }).toEqual(["queued", "completed"]);
  // Without any sign-in the whole call rejects, unlike the errors above that are listed film by
  // film.
  services.sessionStore.getState().signOut();
  await expect(engine.queueDownloads([request(2)])).rejects.toThrow("Sign in to download.");
});

// Some polls above wait up to 25 seconds, so a test needs a higher limit than that to fail with
// the poll's own message.
vi.setConfig({ testTimeout: 30_000 });
