/*
 * Tests `createPull` without any page, by feeding it finger positions and reading its state. Fake
 * timers drive both the put-off start of the action and the limit on a refresh.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createPull, REFRESH_LIMIT_MS } from "./createPull";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The default action never settles, so a refresh that has begun keeps running. `drag` leaves the
 * finger down, and the test chooses how it lifts.
 */
const setUp = (action = vi.fn<() => unknown>(() => new Promise(() => {}))) => {
  const pull = createPull(action);
  const drag = (y: number, x = 0) => {
    pull.start({ x: 0, y: 100 });
    pull.move({ x, y: 100 + y });
    return pull.state().distance;
  };
  return { action, pull, drag };
};

// Half the way counts: 143 down gives 71.5, just short of the trigger, and 1000 is capped at 120.
test.each([
  [143, 0, 71.5],
  [1000, 0, 120],
  [-50, 0, 0],
  [60, 200, 0], // a row swiped sideways
])("a finger that goes %i down and %i aside pulls the page by %d", (down, aside, distance) => {
  expect(setUp().drag(down, aside)).toBe(distance);
});

test("only a pull that is far enough when the finger lifts refreshes", () => {
  const { action, pull, drag } = setUp();
  drag(200);
  // The finger goes back to 100 below its start, a distance of 50, so lifting it doesn't refresh.
  pull.move({ x: 0, y: 200 });
  pull.end();
  expect(pull.state()).toEqual({ distance: 0, refreshing: false });
  drag(200);
  pull.cancel();
  // Half of 144 is exactly the trigger, which is enough.
  drag(144);
  pull.end();
  expect(pull.state()).toEqual({ distance: 72, refreshing: true });
  vi.runAllTicks();
  // The action starts from a timer of its own, so it hasn't been called before the clock moves.
  vi.advanceTimersByTime(1);
  expect(action).toHaveBeenCalledOnce();
});

test("a page that is scrolled down isn't pulled", () => {
  const { pull, drag } = setUp();
  pull.scrolledTo(1);
  expect(drag(200)).toBe(0);
  pull.scrolledTo(0);
  expect(drag(200)).toBe(100);
});

test("a refresh ends when it fails, and after a while when it never answers", async () => {
  const answers = [() => Promise.reject(new Error("offline")), () => new Promise(() => {})];
  const { pull } = setUp(vi.fn(() => answers.shift()?.()));
  pull.refresh();
  await vi.advanceTimersByTimeAsync(1);
  expect(pull.state().refreshing).toBe(false);
  pull.refresh();
  await vi.advanceTimersByTimeAsync(REFRESH_LIMIT_MS - 1);
  expect(pull.state().refreshing).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(pull.state().refreshing).toBe(false);
});

test("a late answer doesn't end the refresh after it", async () => {
  const finish: (() => void)[] = [];
  const { action, pull } = setUp(vi.fn(() => new Promise<void>((resolve) => finish.push(resolve))));
  pull.refresh();
  // Ignored, as one is already running: three calls to `refresh` make two of the action.
  pull.refresh();
  await vi.advanceTimersByTimeAsync(REFRESH_LIMIT_MS);
  pull.refresh();
  await vi.advanceTimersByTimeAsync(1);
  // Answers the first refresh, which the limit has already ended, while the second still runs.
  finish[0]?.();
  await vi.advanceTimersByTimeAsync(1);
  expect(action).toHaveBeenCalledTimes(2);
  expect(pull.state().refreshing).toBe(true);
});
