/*
 * Tests that the store of download records loses nothing between memory and storage. The cases
 * cover two tabs that write to one storage, a device without room, progress that is written with a
 * delay, and changes made before the first read ends. Most look at both sides, the state that the
 * app sees and the text or calls that reach the storage, because the state changes before the
 * write does.
 */
import { expect, test, vi } from "vitest";
import type { StorageListener } from "../../../platform/storage/types";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import { record } from "../testing/record";
import { createDownloadsStore, DOWNLOADS_KEY } from "./createDownloadsStore";

/** Two tabs of one browser, whose storage answers at once and tells the other tab. */
const openTabs = () => {
  const texts = new Map<string, string>();
  const listeners: StorageListener[] = [];
  const open = (own: number) =>
    createDownloadsStore({
      storage: {
        getItem: (key) => texts.get(key) ?? null,
        setItem(key, text) {
          texts.set(key, text);
          // As in a browser, the writing tab isn't told of its own change. `own` has to match the
          // order of opening, since each store adds its listener as it is created.
          for (const [place, listener] of listeners.entries()) if (place !== own) queueMicrotask(() => listener(key));
        },
        removeItem: (key) => void texts.delete(key),
      },
      watch: (listener) => void listeners.push(listener),
    });
  return [open(0), open(1)] as const;
};

const idsOf = (store: ReturnType<typeof createDownloadsStore>) => store.getState().downloads.map(({ id }) => id);

test("changes made in two tabs at the same time are all kept", async () => {
  const [first, second] = openTabs();
  await Promise.all([first, second].map((tab) => tab.getState().whenLoaded()));
  first.getState().upsert(record({ id: "a" }));
  second.getState().upsert(record({ id: "b" }));
  // Each tab starts with just its own record in view, and gets the other's when it reads the
  // storage again.
  await expect
    .poll(() => [idsOf(first), idsOf(second)])
    .toEqual([
      ["a", "b"],
      ["a", "b"],
    ]);
  // Each tab now changes the record that the other one added. Both changes last because a tab
  // replays its change on the stored list, not its whole copy over it.
  first.getState().patch("b", { status: "paused" });
  second.getState().remove("a");
  await expect.poll(() => [idsOf(first), second.getState().getDownload("b")?.status]).toEqual([["b"], "paused"]);
});

test("a download that the device has no room to note isn't there at all", async () => {
  const storage = memoryStorage();
  storage.setItem = async () => {
    throw new Error("QuotaExceededError");
  };
  const store = createDownloadsStore({ storage });
  // The record is in the state before the write is tried, so `upsert` has to take it out again
  // before it throws.
  await expect(store.getState().upsert(record())).rejects.toThrow("no space left");
  expect(idsOf(store)).toEqual([]);
});

test("how far a transfer is doesn't rewrite the list at each tick", async () => {
  vi.useFakeTimers();
  const storage = memoryStorage();
  const setItem = vi.spyOn(storage, "setItem");
  const store = createDownloadsStore({ storage });
  store.getState().upsert(record({ id: "a" }));
  await vi.advanceTimersByTimeAsync(0);
  // The ticks run from 0 to 3500 ms and the loop ends at 4000 ms, before the 5000 ms timer of the
  // first tick. Later ticks don't restart that timer, so progress is still written during a long
  // transfer.
  for (let bytesDownloaded = 1; bytesDownloaded <= 8; bytesDownloaded += 1) {
    store.getState().patch("a", { bytesDownloaded, speedBps: 5 });
    await vi.advanceTimersByTimeAsync(500);
  }
  expect(store.getState().getDownload("a")?.bytesDownloaded).toBe(8);
  expect(setItem).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(5000);
  expect(setItem).toHaveBeenCalledTimes(2);
  expect(storage.texts.get(DOWNLOADS_KEY)).toContain('"bytesDownloaded":8');
  vi.useRealTimers();
});

test("what changes before a phone's list is read back is added to it", async () => {
  const kept = JSON.stringify({ state: { downloads: [record({ id: "old" })] }, version: 1 });
  const storage = memoryStorage({ [DOWNLOADS_KEY]: kept });
  const store = createDownloadsStore({ storage });
  // No wait for loading here: the new record is still unwritten when the stored list arrives, and
  // is laid over it, hence after "old".
  store.getState().upsert(record({ id: "new" }));
  await store.getState().whenLoaded();
  expect(idsOf(store)).toEqual(["old", "new"]);
  await expect.poll(() => storage.texts.get(DOWNLOADS_KEY)).toContain('"new"');
  expect(storage.texts.get(DOWNLOADS_KEY)).toContain('"old"');
});
