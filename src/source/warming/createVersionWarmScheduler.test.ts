/*
 * Drives the scheduler with a fake clock and a fake `warm`, covering its two ways in: `hint`,
 * which waits 400 ms for the pointer to rest, and `queue`, which skips that wait. Both then wait
 * for `whenReady` before warming starts. Limits, permission and repeats are checked by counting
 * the calls of `warm`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createVersionWarmScheduler, WARM_DEBOUNCE_MS } from "./createVersionWarmScheduler";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const setUp = () => {
  // True means that something was started, so the title counts against the limits.
  const warm = vi.fn((_titleId: string, _episodeId?: string) => true);
  const state = { allowed: true, scrolling: false };
  const scheduler = createVersionWarmScheduler({
    warm,
    // Replaces the wait for a quiet page by a fixed 10 ms; like the real one, it returns a cancel
    // function.
    whenReady: (callback) => {
      const timer = setTimeout(callback, 10);
      return () => clearTimeout(timer);
    },
    allowed: () => state.allowed,
    scrolling: () => state.scrolling,
  });
  return { scheduler, warm, state, warmed: () => warm.mock.calls.map(([titleId]) => titleId) };
};

const targets = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ titleId: `${from + index}` }));

test("only the card that is pointed at for a while is warmed, once", () => {
  const { scheduler, warm } = setUp();
  scheduler.hint({ titleId: "a" });
  vi.advanceTimersByTime(300);
  // Another card drops the timer of "a" after 300 of its 400 ms. That of "b" is due at 700.
  scheduler.hint({ titleId: "b", episodeId: "e" });
  vi.advanceTimersByTime(300);
  scheduler.hint({ titleId: "b", episodeId: "e" }); // the first timer stands
  // The clock is now at 710: 700 for the pointer and 10 for `whenReady`. Had the repeated hint at
  // 600 restarted the timer, nothing would be warmed yet.
  vi.advanceTimersByTime(110);
  expect(warm.mock.calls).toEqual([["b", "e"]]);
  scheduler.hint({ titleId: "b", episodeId: "e" });
  vi.advanceTimersByTime(1000);
  expect(warm).toHaveBeenCalledOnce();
});

test("leaving a card drops it, but not once it waits for a quiet page", () => {
  const { scheduler, warmed } = setUp();
  scheduler.hint({ titleId: "a" });
  scheduler.cancel({ titleId: "a" });
  vi.advanceTimersByTime(1000);
  scheduler.hint({ titleId: "b" });
  vi.advanceTimersByTime(WARM_DEBOUNCE_MS);
  // After 400 ms the target has moved from the hint to the waiting ones, which `cancel` doesn't
  // touch.
  scheduler.cancel({ titleId: "b" });
  vi.advanceTimersByTime(10);
  expect(warmed()).toEqual(["b"]);
});

test("cards that roll by under the pointer are left alone", () => {
  const { scheduler, warmed, state } = setUp();
  state.scrolling = true;
  scheduler.hint({ titleId: "a" });
  // Each time the 400 ms end during scrolling, the timer is armed again, the last time at 2000.
  vi.advanceTimersByTime(2000);
  expect(warmed()).toEqual([]);
  state.scrolling = false;
  vi.advanceTimersByTime(WARM_DEBOUNCE_MS + 10);
  expect(warmed()).toEqual(["a"]);
});

test("six titles a minute are warmed, and one that was skipped can follow later", () => {
  const { scheduler, warmed } = setUp();
  scheduler.queue(targets(1, 7));
  vi.advanceTimersByTime(10);
  // All seven are queued, since the limit per minute is checked only when a warming starts. The
  // seventh is then dropped without being marked as warmed, so it can be queued again.
  expect(warmed()).toEqual(["1", "2", "3", "4", "5", "6"]);
  vi.advanceTimersByTime(60_001);
  scheduler.queue(targets(7, 1));
  vi.advanceTimersByTime(10);
  expect(warmed()).toContain("7");
});

test("sixty are enough for one user, and the next one begins anew", () => {
  const { scheduler, warm } = setUp();
  // Eleven rounds of six make 66 different titles. Rounds are 61 seconds apart, so the limit per
  // minute never applies and only the limit of 60 stops the last round.
  for (let minute = 0; minute < 11; minute += 1) {
    scheduler.queue(targets(minute * 6, 6));
    vi.advanceTimersByTime(61_000);
  }
  expect(warm).toHaveBeenCalledTimes(60);
  scheduler.reset();
  // Title "0" was warmed in the first round; it goes through again because `reset` forgets the
  // warmed keys along with the counts.
  scheduler.queue(targets(0, 1));
  vi.advanceTimersByTime(10);
  expect(warm).toHaveBeenCalledTimes(61);
});

test("what had nothing to start, or wasn't allowed, doesn't count as warmed", () => {
  const { scheduler, warm, state } = setUp();
  warm.mockReturnValueOnce(false);
  scheduler.queue(targets(1, 1));
  vi.advanceTimersByTime(10);
  scheduler.queue(targets(1, 1));
  // Permission is withdrawn after queueing but before the 10 ms are over. It is asked again at the
  // start, so `warm` isn't called.
  state.allowed = false;
  vi.advanceTimersByTime(10);
  expect(warm).toHaveBeenCalledTimes(1);
  state.allowed = true;
  scheduler.queue(targets(1, 1));
  vi.advanceTimersByTime(10);
  expect(warm).toHaveBeenCalledTimes(2);
});
