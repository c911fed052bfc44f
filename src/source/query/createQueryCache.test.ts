/*
 * Checks which changes reach a query, and how the cache stores, ages and drops answers and shares
 * loads. Each test creates its own cache. Times are passed in where freshness is tested, so those
 * results don't hang on the real clock.
 */
import { expect, test, vi } from "vitest";
import type { Topic } from "../contract/topics";
import { deferred } from "../testing/deferred";
import { createQueryCache, touches } from "./createQueryCache";

test.each<[Topic[], boolean]>([
  [["music"], true],
  [["books"], false], // narrow, and not followed
  [["books", "music"], true],
  [["title:1"], false],
  [["title:2"], true],
  [["requests"], true], // wide: concerns everyone
  [[], true],
])("a change of %j reaches a query that follows music and a title: %s", (emitted, reached) => {
  expect(touches(emitted, ["music", "title:2"])).toBe(reached);
});

test("the answer stored longest ago leaves first, however lately it was read", () => {
  const cache = createQueryCache(2);
  cache.set("a", 1);
  cache.set("b", 1);
  // Storing "a" again moves it behind "b", and reading "b" moves nothing. "c" then exceeds the
  // limit of 2, and "b" leaves.
  cache.set("a", 2);
  cache.get("b");
  cache.set("c", 1);
  expect(["a", "b", "c"].map(cache.has)).toEqual([true, false, true]);
});

test("an answer is fresh for its time, until a change touches it", () => {
  const cache = createQueryCache();
  cache.set("music|all", 1, ["music"], 1000);
  expect([cache.fresh("music|all", 500, 1499), cache.fresh("music|all", 500, 1500)]).toEqual([true, false]);
  expect(cache.fresh("music|all", 500, 1)).toBe(false); // the clock was set back
  expect([cache.fresh("music|all", 0, 999), cache.fresh("none", 500, 1000)]).toEqual([false, false]);
  cache.invalidate(["books"]);
  expect(cache.fresh("music|all", 500, 1000)).toBe(true);
  cache.invalidate(["music"]);
  // A change sets the time of storing to 0, which no stale time makes fresh again, but the data
  // stays available.
  expect(cache.fresh("music|all", Number.POSITIVE_INFINITY, 1000)).toBe(false);
  expect(cache.get("music|all")?.data).toBe(1);
});

test("one load answers all who ask meanwhile", async () => {
  const cache = createQueryCache();
  const load = vi.fn(async () => 1);
  expect(await Promise.all([cache.run("a", [], load), cache.run("a", [], load)])).toEqual([1, 1]);
  expect(load).toHaveBeenCalledOnce();
});

test("a load that a change overtook answers its caller, and leaves the place to the newer one", async () => {
  const cache = createQueryCache();
  const older = deferred<string>();
  const first = cache.run("a", ["a"], () => older.promise);
  // A change without topics reaches every load, so the older one is no longer joined and the next
  // run starts its own.
  cache.invalidate([]);
  await cache.run("a", ["a"], async () => "new");
  older.resolve("old");
  expect(await first).toBe("old");
  expect(cache.get("a")?.data).toBe("new");
});

test("a failure keeps the earlier answer, and the next call asks again", async () => {
  const cache = createQueryCache();
  cache.set("a", 1);
  await expect(cache.run("a", [], () => Promise.reject(new Error("away")))).rejects.toThrow("away");
  expect(cache.get("a")?.data).toBe(1);
  // The failed load was taken out as it settled; otherwise this call would join it and get the
  // same error.
  expect(await cache.run("a", [], async () => 2)).toBe(2);
});
