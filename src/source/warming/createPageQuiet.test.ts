/*
 * Runs the quiet-page tracker together with `trackSource`, as answers of a tracked Source are what
 * it counts. Fake timers drive both the timeouts and `Date.now()`, so the limits can be tested to
 * the millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createTestSource } from "../testing/createTestSource";
import { deferred } from "../testing/deferred";
import { trackSource, untracked } from "../trackedSource";
import { createPageQuiet } from "./createPageQuiet";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const setUp = () => {
  const answer = deferred<never[]>();
  const quiet = createPageQuiet();
  // The answer stays pending until a test resolves it, which decides when the page begins to
  // settle.
  const { source } = createTestSource({ getTitles: () => answer.promise });
  return { answer, quiet, source, tracked: trackSource(source, quiet.follow) };
};

test("a page is quiet a while after its last answer came", async () => {
  const { answer, quiet, tracked } = setUp();
  expect(quiet.isQuiet()).toBe(true);
  void tracked.getTitles([]);
  expect(quiet.isQuiet()).toBe(false);
  answer.resolve([]);
  // Quiet needs 600 ms since the last answer: 599 fall short, and one more is enough.
  await vi.advanceTimersByTimeAsync(599);
  expect(quiet.isQuiet()).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  expect(quiet.isQuiet()).toBe(true);
});

test("work ahead of time waits for it, and gives up waiting after twelve seconds", async () => {
  const { answer, quiet, tracked } = setUp();
  const [work, late, cancelled] = [vi.fn(), vi.fn(), vi.fn()];
  void tracked.getTitles([]);
  quiet.whenQuiet(work);
  // `whenQuiet` returns its cancel function, which is called at once here.
  quiet.whenQuiet(cancelled)();
  await vi.advanceTimersByTimeAsync(5000);
  expect(work).not.toHaveBeenCalled();
  answer.resolve([]);
  // The answer came at 5000, so the page is quiet from 5600. Checks run every 250 ms, so the next
  // one is at 5750, and the idle callback follows it.
  await vi.advanceTimersByTimeAsync(1500);
  expect(work).toHaveBeenCalledOnce();

  // This promise never settles, so the pending count stays at one and only the limit of 12,000 ms
  // can release the work. 11,900 is just short of it; 700 more leave room for the idle callback.
  quiet.follow(new Promise(() => {}));
  quiet.whenQuiet(late);
  await vi.advanceTimersByTimeAsync(11_900);
  expect(late).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(700);
  expect(late).toHaveBeenCalledOnce();
  expect(cancelled).not.toHaveBeenCalled();
});

test("a Source is tracked once, and leads back to the plain one", () => {
  const { quiet, source, tracked } = setUp();
  expect(trackSource(tracked, quiet.follow)).toBe(tracked);
  expect([untracked(tracked), untracked(source)]).toEqual([source, source]);
  // Would fail if each read of a method made a new wrapper.
  expect(tracked.getTitles).toBe(tracked.getTitles);
  expect(tracked.features).toBe(source.features);
});
