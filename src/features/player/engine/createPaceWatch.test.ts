/*
 * Plays timelines of waits and arrivals to a pace watch on a fake clock, and checks whether it
 * calls the film slow and at what pace. The server's answer is faked, since the watch asks for it
 * before it judges a long silence.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createPaceWatch } from "./createPaceWatch";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

type Watch = ReturnType<typeof createPaceWatch>;

/** How long it lasts, whether somebody waits meanwhile, and how much of the film comes at its end. All in seconds. */
type Step = readonly [lasts: number, waits: boolean, arrives?: number];

/**
 * The wait is set before the clock moves and the arrival comes after it, so an arrival ends its
 * step.
 */
const run = (watch: Watch, steps: readonly Step[]) => {
  for (const [lasts, waits, arrives] of steps) {
    watch.setWaiting(waits);
    vi.advanceTimersByTime(lasts * 1000);
    if (arrives) watch.arrived(arrives);
  }
};
const times = (count: number, ...steps: Step[]) => Array.from({ length: count }, () => steps).flat();

// In the first row the arrival at 1 s only starts the clock. By 9 s eight more have brought 1.6 s
// of film in 8 s of waiting, which makes 0.2.
test.each<[string, Step[], (number | undefined)[]]>([
  ["a fifth of it comes", times(10, [1, true, 0.2]), [0.2]],
  ["the server converts it too slowly, part by part", times(5, [5, true, 3], [3, false]), [undefined]],
  ["nothing has come from the server yet", [[21, true]], [undefined]],
  [
    "the server needs its time to begin",
    [
      [15, true, 3],
      [1, true, 3],
      [60, false, 60],
    ],
    [],
  ],
  [
    "a tunnel lies behind",
    [
      [60, false, 60],
      [15, true, 0.5],
      [0.1, true, 5],
      [9, false, 30],
    ],
    [],
  ],
  [
    "the server restarts soon after the start",
    [
      [2, true, 3],
      [3, false, 3],
      [20, true, 3],
      [1, true, 3],
      [60, false, 60],
    ],
    [],
  ],
  ["each scene that is looked for takes a moment", times(9, [3, true, 3], [40, false, 40]), []],
])("when %s, the pace is told to be %o", async (_, steps, paces) => {
  const onSlow = vi.fn();
  const watch = createPaceWatch(onSlow, async () => true);
  watch.begin(true);
  run(watch, steps);
  // Lets the awaited answer about the server settle; the verdict on silence comes only after it.
  await vi.advanceTimersByTimeAsync(0);
  expect(onSlow.mock.calls.map(([pace]) => pace && Math.round(pace * 1000) / 1000)).toEqual(paces);
});

test("a server that doesn't answer at all isn't called slow", async () => {
  const onSlow = vi.fn();
  const watch = createPaceWatch(onSlow, async () => false);
  watch.begin(true);
  run(watch, [[60, true]]);
  await vi.advanceTimersByTimeAsync(0);
  expect(onSlow).not.toHaveBeenCalled();
});

test("who hears of a film only in sums takes a slow connection for no slow server", () => {
  const onSlow = vi.fn();
  const watch = createPaceWatch(onSlow, async () => true);
  watch.begin(true);
  for (let part = 0; part < 5; part += 1) {
    watch.setWaiting(true);
    vi.advanceTimersByTime(5000);
    watch.arrived(3, true);
    watch.setWaiting(false);
    vi.advanceTimersByTime(3000);
  }
  // The third part brings the verdict: 9 s of film in 19 s, about 0.47. An undefined pace would
  // fail here.
  expect(onSlow.mock.calls[0]?.[0]).toBeLessThan(1);
});
