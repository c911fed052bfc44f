/*
 * Checks how long `createAutoLimit` holds on to a lowered limit, and which streams may lift it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createAutoLimit } from "./createAutoLimit";

// The limit's age is taken from Date.now(), which the fake timers move along.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a weak minute is forgotten with the next jump after it, and in any case after ten", () => {
  const { autoMbps, doubtAuto, lowerAuto } = createAutoLimit();
  const limit = () => autoMbps({ encodes: true });
  lowerAuto(0.25, 20);
  // 0.8 × 0.25 × 20 = 4.
  expect(limit()).toBe(4);
  expect(doubtAuto(4)).toBe(false); // only just found
  vi.advanceTimersByTime(2 * 60_000);
  expect(doubtAuto(16)).toBe(false); // another stream, which has no less for it
  expect([doubtAuto(4), limit()]).toEqual([true, undefined]);
  lowerAuto(0.25, 20);
  vi.advanceTimersByTime(11 * 60_000);
  expect(limit()).toBeUndefined();
});
