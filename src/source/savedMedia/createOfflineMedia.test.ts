/*
 * Runs the offline media against a cache in memory and a real saved list, to check what is
 * fetched, recorded and deleted. Each test calls `open` for a fresh cache and changes the user
 * through `switchTo`, while the records lie in localStorage, which is emptied before each test.
 * Addresses double as instructions to the cache: one with "broken" in it fails.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { MediaCache } from "../../platform/mediaCache/types";
import type { PageStorage } from "../../platform/storage/types";
import { createTestContext } from "../testing/createTestContext";
import { createOfflineMedia } from "./createOfflineMedia";
import { createSavedList } from "./createSavedList";
import type { FileSource } from "./SavedMediaRecord";

const memoryCache = () => {
  const files = new Map<string, Blob>();
  // Every file gets this time as its keptAt, whenever it was put, so ages count from the opening
  // of the cache.
  const openedAt = Date.now();
  const fetched: string[] = [];
  const cache: MediaCache = {
    async fetch(url, onProgress) {
      // Noted before the failure below, so broken addresses are listed as fetched too.
      fetched.push(url);
      if (url.includes("broken")) throw new Error("Couldn't download it (500).");
      onProgress(2, 4);
      // The address is the content, so a file's size follows from the length of its address.
      return new Blob([url]);
    },
    size: async (name) => files.get(name)?.size,
    put: async (name, file) => void files.set(name, file),
    get: async (name) => files.get(name),
    delete: async (name) => void files.delete(name),
    list: async () => [...files.keys()].map((name) => ({ name, keptAt: openedAt })),
  };
  return { cache, files, fetched };
};

const open = (pageStorage: PageStorage = localStorage) => {
  const device = memoryCache();
  const { context } = createTestContext({ pageStorage });
  let owner = "ana";
  const records = createSavedList(context, () => owner);
  const media = createOfflineMedia({
    records,
    // A closure over the variable, so that a switch in the middle of a save is seen by the next
    // check.
    owner: () => owner,
    cache: () => device.cache,
    persist: async () => false,
  });
  return { ...device, media, switchTo: (next: string) => (owner = next) };
};

const track = (id: string, url: string | undefined = `song-${id}`): FileSource => ({
  kind: "track",
  id,
  url: () => url,
});
/**
 * The id is fixed, so albums of one owner share a single cover file.
 */
const art = (url: string): FileSource => ({ kind: "art", id: "album-1", url: () => url });
const album = (...files: FileSource[]) => ({ name: "Low Tide", data: {}, files });

beforeEach(() => localStorage.clear());
// Setting the system time replaces the clock, which would otherwise stay moved for later tests.
afterEach(() => void vi.useRealTimers());

test("an album is kept with its files, and saved again without fetching any", async () => {
  const { media, fetched } = open();
  const shares: number[] = [];
  const first = await media.save("album", "1", album(art("cover"), track("a"), track("b")), (share) =>
    shares.push(share),
  );
  expect(shares.at(-1)).toBe(1);
  // Each file reports a half and then the whole, so three files give 1/6, 1/3, 1/2, 2/3, 5/6 and
  // 1. Sorting as text, the default, keeps these in numeric order.
  expect(shares).toEqual([...shares].sort());
  const second = await media.save("album", "1", album(art("cover"), track("a"), track("b")));
  expect(second.bytes).toBe(first.bytes);
  expect(fetched).toEqual(["cover", "song-a", "song-b"]);
  expect(media.list()).toHaveLength(1);
  expect(await media.fileUrl("track", "a")).toMatch(/^blob:/);
});

test("a missing cover is done without; a missing song leaves no record, and what came serves the next try", async () => {
  const { media, fetched } = open();
  // The cover's failure is swallowed and the song's ends the save before a record is put. Song "a"
  // is in the cache by then, so the second try finds its size and doesn't fetch it.
  await expect(media.save("album", "1", album(art("broken"), track("a"), track("b", "broken")))).rejects.toThrow("500");
  expect(media.list()).toEqual([]);
  const { files } = await media.save("album", "1", album(art("broken"), track("a"), track("b")));
  expect(files.map(({ id }) => id)).toEqual(["a", "b"]);
  expect(fetched.filter((url) => url === "song-a")).toHaveLength(1);
});

test("what nobody finished saving is dropped a day later, and nothing that somebody keeps", async () => {
  const { media, files, switchTo } = open();
  await expect(media.save("album", "1", album(track("a"), track("b", "broken")))).rejects.toThrow("500");
  switchTo("ben");
  await media.save("album", "1", album(track("a")));
  await media.dropLeftovers();
  // Ana's "a" belongs to no record but is younger than a day, so it stays beside Ben's.
  expect(files.size).toBe(2);
  vi.setSystemTime(Date.now() + 25 * 3_600_000);
  await media.dropLeftovers();
  expect([...files.keys()]).toEqual(["ben/track/a"]);
});

test("songs go with the last thing that holds them, and only their owner's", async () => {
  const { media, files, switchTo } = open();
  await media.save("album", "1", album(track("a"), track("b")));
  await media.save("playlist", "2", album(track("a")));
  switchTo("ben");
  await media.save("album", "1", album(track("a")));
  switchTo("ana");
  await media.remove("album", "1");
  // Only the album held "b", while the playlist still needs "a".
  expect(await media.fileUrl("track", "b")).toBeNull();
  expect(await media.fileUrl("track", "a")).not.toBeNull();
  await media.remove("playlist", "2");
  expect([...files.keys()]).toEqual(["ben/track/a"]);
  switchTo("ben");
  expect(media.list()).toHaveLength(1);
});

test("nothing lands with somebody who takes over while music is saved", async () => {
  const { media, switchTo } = open();
  // The owner changes while the address is being made, so the check right after it throws before
  // "b" is fetched. The source is a track, and so the error isn't swallowed as a cover's would be.
  const slow: FileSource = { ...track("b"), url: async () => `song-${switchTo("ben")}` };
  await expect(media.save("album", "1", album(track("a"), slow))).rejects.toMatchObject({ name: "AbortError" });
  expect(media.list()).toEqual([]);
  switchTo("ana");
  expect(media.list()).toEqual([]);
});

test("a save that the browser has no room to note fails", async () => {
  // Nothing can be written and reading finds nothing, so `put` misses its record when it reads the
  // list back, and the save fails.
  const full: PageStorage = {
    getItem: () => null,
    setItem: () => {
      throw new Error("QuotaExceededError");
    },
    removeItem: () => {},
  };
  await expect(open(full).media.save("album", "1", album(track("a")))).rejects.toThrow("no room");
});

test("a browser that refuses site data has no file, and no failure", async () => {
  const { cache, media } = open();
  cache.get = () => Promise.reject(new DOMException("", "SecurityError"));
  expect(await media.fileUrl("track", "a")).toBeNull();
});

test("what the browser has cleared counts as kept no more, but for a cover", async () => {
  const { media, files, cache } = open();
  await media.save("album", "1", album(art("cover"), track("a"), track("b")));
  await media.save("album", "2", album(art("cover"), track("c")));
  // Album 1 loses a song and is dropped; album 2 loses just the shared cover and stays.
  for (const name of ["ana/art/album-1", "ana/track/b"]) files.delete(name);
  expect(await media.forgetCleared()).toBe(true);
  expect(media.list().map(({ id }) => id)).toEqual(["2"]);
  expect(await media.forgetCleared()).toBe(false);
  // A list that can't be read must not pass for an empty one, or the remaining record would be
  // dropped as cleared.
  cache.list = () => Promise.reject(new DOMException("", "SecurityError"));
  await media.forgetCleared().catch(() => {});
  expect(media.list()).toHaveLength(1);
});
