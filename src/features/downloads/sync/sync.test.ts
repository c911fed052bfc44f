/*
 * Runs the whole sync for several devices of one user against a server kept in memory, and looks
 * at what each device shows, starts and writes. The devices have their own context and storage but
 * share one client, so what one writes is what the next one reads. Time is faked: a test moves the
 * clock to let polls, publishing pauses and kept reads run out. Adding a device also starts its
 * sync, so its first publish has been tried before the test goes on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import type { DownloadItem } from "../../../source/contract/downloads";
import { createTestContext } from "../../../source/testing/createTestContext";
import { item } from "../testing/item";
import { createDownloadSyncApi } from "./createDownloadSyncApi";
import { createOwnDevice } from "./createOwnDevice";

const MINUTE = 60_000;

// `Date.now` follows the fake clock as well, so the ages of kept reads and published rows grow
// with the timers.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** One user's server, and that user's devices around it. */
const setUp = () => {
  // Keyed by user and document id, so two users of the same device don't share documents.
  const documents = new Map<string, Record<string, string | null>>();
  const client = {
    getDisplayPreferences: vi.fn<JellyfinClient["getDisplayPreferences"]>(async ({ userId, id }) => ({
      CustomPrefs: documents.get(`${userId} ${id}`) ?? {},
    })),
    updateDisplayPreferences: vi.fn<JellyfinClient["updateDisplayPreferences"]>(async ({ userId, id, preferences }) => {
      // A write replaces the whole document, so writing without reading first would lose what
      // others put there.
      documents.set(`${userId} ${id}`, preferences.CustomPrefs ?? {});
    }),
    getItem: vi.fn<JellyfinClient["getItem"]>(async (Id) =>
      Id === "e2"
        ? { Id, Name: "Storm", SeriesName: "Show", ParentIndexNumber: 1, IndexNumber: 2 }
        : { Id, Name: "Film" },
    ),
  };

  const addDevice = async (id: string, items: DownloadItem[] = [], isSupported = true) => {
    const { context, emitted, switchUser } = createTestContext({ client });
    let announce = () => {};
    // The started title joins the array that `localItems` returns, so the drain finds it among the
    // downloads here and drops its request.
    const start = vi.fn(async (titleId: string, episodeId?: string) => {
      items.push(item({ titleId, episodeId, state: "queued", progress: 0 }));
    });
    const storage = memoryStorage();
    const { api, startSync } = createDownloadSyncApi(context, {
      device: createOwnDevice({ installId: () => id, storage, nameDevice: () => ({ name: id, platform: "web" }) }),
      storage,
      supported: async () => isSupported,
      localItems: () => items,
      start,
      // The listener is kept so that a test can announce a local change by hand through `changed`.
      onLocalChange: (listener) => {
        announce = listener;
        return () => {};
      },
      imageOf: ({ Id }) => `https://media.example/${Id}.jpg`,
    });
    startSync();
    // Moving the clock by 0 lets the promises of the first publish and drain settle without
    // reaching a poll.
    await vi.advanceTimersByTimeAsync(0);
    return { ...api, items, start, emitted, switchUser, changed: () => announce() };
  };
  // Counts attempts, so a write that was rejected is in the number as well.
  const writes = (id: string) => client.updateDisplayPreferences.mock.calls.filter(([given]) => given.id === id).length;
  const inbox = (id: string) => JSON.parse(documents.get(`ana velmoria-dlreq-${id}`)?.requests ?? "[]");
  return { client, addDevice, writes, inbox };
};

test("a device asks another for an episode, which takes it up and shows it", async () => {
  const { client, addDevice, inbox } = setUp();
  const desk = await addDevice("desk");
  // The picture's address carries a key in its query. The check on the written documents further
  // down proves that it doesn't leave the device.
  const train = await addDevice("train", [item({ image: "https://media.example/a.jpg?tag=1&ApiKey=secret" })]);

  await desk.requestDownload("train", "show", "e2");
  await desk.requestDownload("train", "show", "e2");
  // The second request has the same title and episode as the first, so one is kept.
  expect(inbox("train")).toHaveLength(1);
  const { devices, items } = await desk.getDownloadSync();
  expect(devices.map(({ id, current }) => [id, current])).toEqual([
    ["desk", true],
    ["train", false],
  ]);
  // The picture is built anew by the device that shows it, and the requested episode stands as a
  // row of the device that was asked.
  expect(items).toMatchObject([
    { deviceId: "train", titleId: "film", state: "done", image: "https://media.example/film.jpg" },
    { deviceId: "train", episodeId: "e2", name: "Show", episodeLabel: "S01 · E02 · Storm", state: "requested" },
  ]);
  expect(JSON.stringify(client.updateDisplayPreferences.mock.calls)).not.toContain("secret");

  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(train.start).toHaveBeenCalledExactlyOnceWith("show", "e2");
  expect(inbox("train")).toEqual([]);
  // A poll publishes before it drains, so the row that the first minute started reaches the server
  // with the next poll.
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect((await desk.getDownloadSync()).items[1]).toMatchObject({ episodeId: "e2", state: "queued" });
});

test("what a device holds already isn't started again, but for what failed", async () => {
  const { addDevice, inbox } = setUp();
  const desk = await addDevice("desk");
  // A finished download answers a request by itself, while a failed one may be asked for again.
  const train = await addDevice("train", [item(), item({ titleId: "lost", state: "failed" })]);
  for (const id of ["film", "lost"]) await desk.requestDownload("train", id);
  const { items } = await desk.getDownloadSync();
  // The request takes the place of the failed row; the title isn't listed twice.
  expect(items.map(({ titleId, state }) => `${titleId} ${state}`)).toEqual(["film done", "lost requested"]);
  // Replaces the failed row. The default `start` would add a second row for the same title.
  train.start.mockImplementation(async (titleId) => {
    train.items[1] = item({ titleId, state: "queued" });
  });
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(inbox("train")).toEqual([]);
  expect(train.start).toHaveBeenCalledExactlyOnceWith("lost", undefined);
});

test("what a device can't begin stays asked for, and is told as failed when it never could", async () => {
  const { addDevice, inbox } = setUp();
  const desk = await addDevice("desk");
  const train = await addDevice("train", [item({ titleId: "other" })]);
  const statesAfter = async (minutes: number) => {
    await vi.advanceTimersByTimeAsync(minutes * MINUTE);
    return (await desk.getDownloadSync()).items.map(({ titleId, state }) => `${titleId} ${state}`);
  };
  await desk.requestDownload("train", "film");
  // The drain swallows this one failure, raises the count of tries and leaves the request in the
  // inbox for the next poll.
  train.start.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  expect(await statesAfter(1)).toEqual(["other done", "film requested"]);
  // Of these two minutes, the first poll starts the film and the second publishes it as queued.
  expect(await statesAfter(2)).toEqual(["other done", "film queued"]);

  await desk.requestDownload("train", "lost");
  train.start.mockRejectedValue(new Error("No playable version found."));
  // Each poll that can't begin it adds a try, until the request is no longer open and is told as
  // failed.
  expect(await statesAfter(40)).toEqual(["other done", "film queued", "lost failed"]);
  const { length: tries } = train.start.mock.calls;
  await statesAfter(10);
  // Ten more polls don't call `start` again, because the drain takes up open requests alone.
  expect(train.start).toHaveBeenCalledTimes(tries);
  // The next request takes its place.
  await desk.requestDownload("train", "lost");
  // A new request filters out those that are no longer open before it writes, so the failed one
  // doesn't pile up beside it.
  expect(inbox("train")).toHaveLength(1);
  expect(await statesAfter(1)).toContain("lost requested");
});

test("a request stays when another user signs in while it is begun", async () => {
  const { addDevice, inbox } = setUp();
  const desk = await addDevice("desk");
  const train = await addDevice("train");
  for (const id of ["film", "other"]) await desk.requestDownload("train", id);
  // The switch happens during the first start. The check before the second one then throws, so the
  // drain ends before it rewrites the inbox, and both requests stay.
  train.start.mockImplementationOnce(async () => train.switchUser("ben"));
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(train.start).toHaveBeenCalledOnce();
  expect(inbox("train")).toHaveLength(2);
});

test("a request for this very device starts here", async () => {
  const { addDevice, writes } = setUp();
  const desk = await addDevice("desk");
  await desk.requestDownload("desk", "film");
  expect(desk.start).toHaveBeenCalledWith("film", undefined);
  expect(writes("velmoria-dlreq-desk")).toBe(0);
});

test("a running download asks the server for the other devices once a minute at most", async () => {
  const { addDevice, client } = setUp();
  const desk = await addDevice("desk", [item({ state: "downloading", progress: 0.1 })]);
  await addDevice("train");
  // Forgets the reads made while the devices were set up, so that those of the loop alone are
  // counted.
  client.getDisplayPreferences.mockClear();
  // 118 steps of 500 ms are 59 seconds: just short of both the next poll and the end of the minute
  // for which the others are kept.
  for (let half = 0; half < 118; half += 1) {
    desk.items[0] = item({ state: "downloading", progress: half / 1000 });
    // This device's own progress is current at each call, though the others come from the kept
    // read.
    expect((await desk.getDownloadSync()).items[0]?.progress).toBe(half / 1000);
    await vi.advanceTimersByTimeAsync(500);
  }
  // Each time the index, and two documents of the other device.
  expect(client.getDisplayPreferences.mock.calls.length).toBeLessThanOrEqual(3);
});

test("a device speaks up when something changed, and every six hours", async () => {
  const { addDevice, writes } = setUp();
  // Progress counts in twentieths, rounded down: 0.12 and 0.14 both give 2, and 0.15 gives 3. So
  // the second publish comes with 0.15.
  const desk = await addDevice("desk", [item({ state: "downloading", progress: 0.12 })]);
  const told = () => writes("velmoria-dl-desk");
  expect(told()).toBe(1);

  const progressTo = async (progress: number) => {
    desk.items[0] = item({ state: "downloading", progress });
    desk.changed();
    // The pause between a local change and its publish.
    await vi.advanceTimersByTimeAsync(3000);
  };
  await progressTo(0.14);
  expect(told()).toBe(1);
  await progressTo(0.15);
  expect(told()).toBe(2);
  await vi.advanceTimersByTimeAsync(5 * 60 * MINUTE);
  expect(told()).toBe(2);
  // The last publish came 6 seconds after the start, while polls fall on full minutes. After 60
  // minutes the latest poll would be 6 seconds short of six hours, so it takes one more.
  await vi.advanceTimersByTimeAsync(61 * MINUTE);
  expect(told()).toBe(3);
});

test("what couldn't be told is told at the next look", async () => {
  const { addDevice, client, writes } = setUp();
  // The first write is that of the index. Its failure stops the publish before the device's own
  // document is tried, hence 0 below.
  client.updateDisplayPreferences.mockRejectedValueOnce(new Error("away"));
  const desk = await addDevice("desk");
  expect(writes("velmoria-dl-desk")).toBe(0);
  await vi.advanceTimersByTimeAsync(MINUTE);
  // By now the index is written, so this failure hits the device's document.
  client.updateDisplayPreferences.mockRejectedValueOnce(new Error("away"));
  desk.items.push(item());
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  // One write from the first poll, the rejected one, and its repeat. The repeat happens because a
  // failed write puts the earlier fingerprint back.
  expect(writes("velmoria-dl-desk")).toBe(3);
});

test("a list that couldn't be read is never written over", async () => {
  const { addDevice, client } = setUp();
  await addDevice("train");
  // From here on each read fails, while writes would still succeed, so a write without a good read
  // before it would show up.
  client.getDisplayPreferences.mockRejectedValue(new Error("500"));
  client.updateDisplayPreferences.mockClear();
  const desk = await addDevice("desk", [item()]);
  await expect(desk.requestDownload("train", "film")).rejects.toThrow();
  await expect(desk.forgetDevice("train")).rejects.toThrow();
  await vi.advanceTimersByTimeAsync(3 * MINUTE);
  expect(client.updateDisplayPreferences).not.toHaveBeenCalled();
  // With the others out of reach, the list falls back to this device and its own downloads.
  expect(await desk.getDownloadSync()).toMatchObject({ devices: [{ id: "desk" }], items: [{ titleId: "film" }] });
});

test("a device that can't download tells nothing, and sees the others", async () => {
  const { addDevice, writes } = setUp();
  await addDevice("train", [item()]);
  const desk = await addDevice("desk", [], false);
  // Publishing ends before the device is registered, so it gets neither a document nor a place in
  // the index.
  expect(writes("velmoria-dl-desk")).toBe(0);
  const { devices, items } = await desk.getDownloadSync();
  // It still heads its own list, marked as taking no requests.
  expect(devices).toMatchObject([{ id: "desk", acceptsRequests: false }, { id: "train" }]);
  expect(items).toHaveLength(1);
});

test("a device has the name that its user gave it, up to 40 signs, or its own", async () => {
  const { addDevice } = setUp();
  const [desk, train] = [await addDevice("desk"), await addDevice("train")];
  // A device lists itself first, so the other one is at 1.
  const seen = async () => (await train.getDownloadSync()).devices[1]?.name;
  // Spaces are trimmed before the cut, so they don't use up any of the 40 signs.
  await desk.renameDevice(`  ${"x".repeat(50)}`);
  expect(await seen()).toBe("x".repeat(40));
  // A blank name removes the stored one, and the device's own name counts again.
  await desk.renameDevice("  ");
  // The rename clears what the desk has kept, not what the train has. The train's copy has to run
  // out first.
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(await seen()).toBe("desk");
});

test("a device that is named without a connection has its name at once, and tells it later", async () => {
  const { addDevice, client } = setUp();
  const desk = await addDevice("desk");
  const emitted = desk.emitted.length;
  client.updateDisplayPreferences.mockRejectedValueOnce(new Error("away"));
  // The name is stored before the publish is tried, so the error reaches the caller without
  // undoing it.
  await expect(desk.renameDevice("Desk by the window")).rejects.toThrow("away");
  // The listeners are told even so, and exactly once.
  expect(desk.emitted.slice(emitted)).toEqual([["downloads"]]);
  expect((await desk.getDownloadSync()).devices[0]?.name).toBe("Desk by the window");
  await vi.advanceTimersByTimeAsync(MINUTE);
  // The last write is that of the poll, which finds the new name missing from the restored
  // fingerprint.
  const told = client.updateDisplayPreferences.mock.lastCall?.[0].preferences.CustomPrefs?.device;
  expect(told).toContain("Desk by the window");
});

test("a forgotten device is gone, and so is what it was asked for", async () => {
  const { addDevice, inbox } = setUp();
  const desk = await addDevice("desk");
  await addDevice("train", [item()]);
  await desk.requestDownload("train", "other");
  await desk.forgetDevice("train");
  // Forgetting clears the kept list, so the change shows at once. No time passes here, so the
  // train has no poll in which it could take up the request.
  expect(await desk.getDownloadSync()).toMatchObject({ devices: [{ id: "desk" }], items: [] });
  expect(inbox("train")).toEqual([]);
});

test("another user on this device tells their own others of it", async () => {
  const { addDevice, client } = setUp();
  const desk = await addDevice("desk");
  desk.switchUser("ben");
  await vi.advanceTimersByTimeAsync(MINUTE);
  const written = client.updateDisplayPreferences.mock.calls.map(([{ userId, id }]) => `${userId} ${id}`);
  // For each user the index is written before the device's document. The second user needs both,
  // because registration and the published fingerprint are kept per user.
  expect(written).toEqual(["ana", "ben"].flatMap((user) => [`${user} velmoria-dl-index`, `${user} velmoria-dl-desk`]));
});
