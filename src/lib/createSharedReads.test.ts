/*
 * Checks when callers share one read and when a new one is made. The faked clock stands still
 * until a test moves it, so a read's age is exact.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { deferred } from "../source/testing/deferred";
import { createSharedReads } from "./createSharedReads";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** Answers how many reads were made before it. */
const counted = () => {
  let count = 0;
  return async () => count++;
};

test("a read serves those who ask meanwhile, and then for as long as its answer is kept", async () => {
  // Two callers at once, one right after and one a second later. Without keeping, each late caller
  // reads anew; with 1000 ms the third still gets 0, and at 1000 ms the read is too old.
  for (const [keepMs, expected] of [
    [0, [0, 0, 1, 2]],
    [1000, [0, 0, 0, 1]],
  ] as const) {
    const reads = createSharedReads<number>({ keepMs });
    const read = counted();
    const together = await Promise.all([reads.join("a", read), reads.join("a", read)]);
    const soon = await reads.join("a", read);
    vi.advanceTimersByTime(1000);
    expect([...together, soon, await reads.join("a", read)]).toEqual(expected);
  }
});

test("a failed read, or one with nothing to keep, is made again", async () => {
  const reads = createSharedReads<string | null>({ keepMs: 1000, isKept: (found) => found !== null });
  await expect(reads.join("a", () => Promise.reject(new Error("offline")))).rejects.toThrow("offline");
  expect(await reads.join("a", async () => null)).toBeNull();
  // Neither the failure nor the null was kept, so this read is really made.
  expect(await reads.join("a", async () => "found")).toBe("found");
});

test("nobody joins a read from before everything was forgotten, and its end disturbs no later one", async () => {
  const reads = createSharedReads<string>();
  const [old, fresh] = [deferred<string>(), deferred<string>()];
  const before = reads.join("a", () => old.promise);
  reads.clear();
  const after = reads.join("a", () => fresh.promise);
  // The old read ends after a new one took its key. It may remove only its own entry, so the next
  // caller still joins the fresh read and "third" is never read.
  old.resolve("old");
  await before;
  const joined = reads.join("a", async () => "third");
  fresh.resolve("fresh");
  expect(await Promise.all([after, joined])).toEqual(["fresh", "fresh"]);
});
