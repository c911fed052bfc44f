/*
 * Tests the downloads API over in-memory storage and files, with a stub in place of the engine.
 * `setUp` puts the given records into a store, builds the API over it and hands back the mocks
 * that show what the API asked for. The later tests need no API: they call `toItem`,
 * `readStorageInfo` and `browserOf` directly with small inputs.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { memoryFiles } from "../../platform/testing/memoryFiles";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import type { Source } from "../../source/contract/Source";
import { defaultSettings } from "../../source/defaultSettings";
import { createTestContext } from "../../source/testing/createTestContext";
import { title } from "../../source/testing/titles";
import { createDownloadsApi } from "./createDownloadsApi";
import type { QueueRequest } from "./engine/buildRecord";
import type { DownloadEngine } from "./engine/createDownloadEngine";
import { createLocalItems } from "./localItems";
import { createOwnDownloads } from "./ownDownloads";
import { createDownloadsStore } from "./records/createDownloadsStore";
import type { DownloadRecord } from "./records/DownloadRecord";
import { createDownloadStorage } from "./storage/createDownloadStorage";
import { browserOf, readStorageInfo } from "./storage/storageInfo";
import { record } from "./testing/record";
import { toItem } from "./toItem";

const GB = 1024 ** 3;

const setUp = (records: DownloadRecord[] = []) => {
  // Counts the reads under way, while `most` keeps the highest count. The peak sits in an object
  // because a plain number would be copied when `setUp` returns, and the tests would see 0.
  let reading = 0;
  const most = { reading: 0 };
  const getItem = async (Id: string): Promise<JellyfinItem> => {
    reading += 1;
    most.reading = Math.max(most.reading, reading);
    // Gives way once, so that reads begun together overlap. Without it each read would end before
    // the next began, and the peak would stay at 1.
    await Promise.resolve();
    reading -= 1;
    return { Id, Type: "Episode" };
  };
  const { context } = createTestContext({ client: { getItem } as Partial<JellyfinClient> });
  const source: Partial<Source> = { getSettings: async () => defaultSettings, getTitle: async (id) => title(id) };
  context.source = source as Source;
  const store = createDownloadsStore({ storage: memoryStorage() });
  for (const one of records) store.getState().upsert(one);
  const own = createOwnDownloads(store, context.owner);
  // Takes everything by default; a test that wants errors replaces the result with
  // `mockResolvedValue`.
  const queueDownloads = vi.fn(async (requests: readonly QueueRequest[]) => ({
    queued: requests.length,
    skipped: 0,
    errors: [] as string[],
  }));
  const engine: Partial<DownloadEngine> = {
    initDownloads() {},
    queueDownloads,
    // Removes from the same store that `own` is built over, so that what is left after a deletion
    // can be seen there.
    deleteDownload: async (id) => store.getState().remove(id),
  };
  const removeCopy = vi.fn(async () => {});
  const keepOffline = vi.fn(async () => {});
  const api = createDownloadsApi(context, {
    engine: engine as DownloadEngine,
    own,
    getDownloadStorage: async () => createDownloadStorage(memoryFiles().files),
    site: { estimate: async () => ({}), persisted: async () => false, persist: async () => true, userAgent: () => "" },
    localItems: createLocalItems(own, (serverUrl, { Id }) => `${serverUrl}/${Id}`),
    // Null makes the picture fall back to the address that `localItems` builds, which is how the
    // first test gets one image of each sort.
    savedPoster: async ({ posterKey }) => posterKey ?? null,
    titles: () => ({ completeTitle: async (id) => title(id), keepOffline }),
    animeLists: { animeAmongIds: async () => new Set(["anime"]) },
    offlineTitles: { remove: removeCopy },
  });
  return { context, api, queueDownloads, most, removeCopy, keepOffline };
};

test("people see their own downloads, newest first, however they typed the server's address", async () => {
  // The capitals and the slash at the end must not make this another server: the record is still
  // listed. Ben's is left out, and of the remaining two, `createdAt` 3 comes before 1.
  const { api } = setUp([
    record({ id: "old", serverUrl: "https://Media.Example/", createdAt: 1, posterKey: "saved" }),
    record({ id: "ben's", userId: "ben", createdAt: 2 }),
    record({ id: "new", createdAt: 3 }),
  ]);
  const items = await api.getDownloads();
  expect(items.map(({ id, image }) => [id, image])).toEqual([
    ["new", "https://media.example/film"],
    ["old", "saved"],
  ]);
});

test("a season is read eight episodes at a time, and queued in its order at the wanted quality", async () => {
  const { api, queueDownloads, most } = setUp();
  const ids = Array.from({ length: 20 }, (_, place) => `e${place}`);
  await api.startDownloads("show", ids);
  const [requests] = queueDownloads.mock.lastCall!;
  expect(requests.map(({ item }) => item.Id)).toEqual(ids);
  expect(requests[0]).toMatchObject({ quality: "1080p", subtitleLanguages: ["en"] });
  // Twenty ids read all at once would peak at 20, and read one by one at 1.
  expect(most.reading).toBe(8);

  // With nothing queued, the errors turn into a rejection that carries the first of them.
  queueDownloads.mockResolvedValue({ queued: 0, skipped: 0, errors: ["One: no", "Two: no"] });
  await expect(api.startDownloads("show", ids)).rejects.toThrow("One: no");
  // One of the two was taken this time, so the call resolves in spite of the error.
  queueDownloads.mockResolvedValue({ queued: 1, skipped: 0, errors: ["Two: no"] });
  await api.startDownloads("show", ids, { quality: "Original" });
  expect(queueDownloads.mock.lastCall![0][0]?.quality).toBe("original");
});

test("anime comes in the languages that people chose for anime", async () => {
  const { api, queueDownloads } = setUp();
  await api.startDownload("anime");
  // The settings are the same for both calls. `animeAmongIds` names only the id `anime`, which is
  // why this one gets Japanese and the film below gets English.
  expect(queueDownloads.mock.lastCall![0]).toMatchObject([{ audioLanguage: "Japanese" }]);
  await api.startDownload("film");
  expect(queueDownloads.mock.lastCall![0]).toMatchObject([{ audioLanguage: "English" }]);
});

test("a title's copy stays until its last download goes", async () => {
  const episode = { seriesId: "show", type: "Episode" } as const;
  const records = [record({ id: "1", ...episode }), record({ id: "2", ...episode })];
  const { context, api, removeCopy, keepOffline } = setUp(records);
  await api.deleteDownload("1");
  // The second episode belongs to the same series and is still in the store, so the title's copy
  // has to stay.
  expect(removeCopy).not.toHaveBeenCalled();
  await api.deleteDownload("2");
  expect(removeCopy).toHaveBeenCalledExactlyOnceWith(context.owner(), "show");
  await api.startDownload("show", "e1");
  // Polled, so that the test doesn't depend on the copy being kept before `startDownload` settles.
  await expect.poll(() => keepOffline).toHaveBeenCalledExactlyOnceWith(title("show"));
});

// The estimate of 2 GB stands in while the total is unknown. All bytes present without the
// completed status give 0.99, as 1 is left for what is done. An episode is shown under its series'
// id, its own id moving to `episodeId`, and a missing episode number drops out of the label.
test.each<[string, Partial<DownloadRecord>, object]>([
  ["one that waits", { estimatedBytes: 2 * GB }, { sizeGb: 2, progress: 0, state: "queued" }],
  ["one that is nearly there", { status: "downloading", totalBytes: GB, bytesDownloaded: GB }, { progress: 0.99 }],
  ["one that is there", { status: "completed", totalBytes: GB, bytesDownloaded: GB }, { progress: 1, state: "done" }],
  [
    "an episode",
    { type: "Episode", seriesId: "show", seriesName: "Show", name: "Pilot", seasonNumber: 1, episodeNumber: 3 },
    { titleId: "show", episodeId: "film", name: "Show", episodeLabel: "S01 · E03 · Pilot" },
  ],
  ["one of a daily show", { type: "Episode", name: "5 March", seasonNumber: 1 }, { episodeLabel: "S01 · 5 March" }],
])("screens see %s", (_what, fields, expected) => expect(toItem(record(fields))).toMatchObject(expected));

test("figures that a device doesn't tell count as those of the app", async () => {
  const { files } = memoryFiles();
  const site = {
    estimate: async () => ({}),
    persisted: async () => false,
    persist: async () => false,
    userAgent: () => "",
  };
  // NaN must not reach the screen: the app's own 3 GB are still told, and the other figures become
  // 0.
  const native = createDownloadStorage({ ...files, space: async () => ({ free: Number.NaN, total: Number.NaN }) });
  expect(await readStorageInfo(native, site, 3 * GB)).toMatchObject({ usedByAppGb: 3, usedByOtherGb: 0, freeGb: 0 });
  const browser = createDownloadStorage({ ...files, kind: "browser" });
  expect(await readStorageInfo(browser, site, 3 * GB)).toMatchObject({ usedByOtherGb: 0, freeGb: 0, quotaGb: 0 });
  // However full the disk is, Chromium tells of ten more.
  const chromium = { ...site, estimate: async () => ({ usage: 3 * GB, quota: 13 * GB }) };
  // 13 GB of quota less 3 GB of usage would look like ten free, so the figure is left out
  // altogether rather than given as 0.
  expect(await readStorageInfo(browser, chromium, 2 * GB)).not.toHaveProperty("freeGb");
  // Chrome's user agent names Safari as well, so finding `Safari` alone doesn't settle which
  // browser it is.
  expect(["Firefox/140", "Version/18 Safari/605", "Chrome/140 Safari/537", "?"].map(browserOf)).toEqual([
    "firefox",
    "safari",
    "chrome",
    "other",
  ]);
});
