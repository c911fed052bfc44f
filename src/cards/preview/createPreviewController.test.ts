/*
 * Runs the controller on fake timers, which makes its waits exact: 550 ms to open, 160 ms to cross
 * over, 150 ms to shrink. `setUp` stands in for the cards and the wheel, and each test reads
 * `shown()` between steps.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { title } from "../../source/testing/titles";
import { createPreviewController } from "./createPreviewController";

const rect = { left: 100, top: 100, width: 150, height: 225 };

const setUp = () => {
  // The controller asks for this whenever an opening wait runs out, so a test can change it
  // midway.
  let turning = false;
  const previews = createPreviewController(() => turning);
  const { hoverStart, hoverEnd } = previews.controller;
  return {
    ...previews,
    shownKey: () => previews.shown()?.data.key,
    point: (key: string, getRect = () => rect) =>
      hoverStart({ title: title(key), key, onOpen: () => {} }, getRect as () => typeof rect | null),
    leave: hoverEnd,
    turnWheel: (on: boolean) => {
      turning = on;
    },
  };
};

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest runs the returned function after each test.
  return () => vi.useRealTimers();
});

test("a preview opens where the pointer rests, and nowhere that it only passes", () => {
  const { point, leave, shownKey } = setUp();
  point("a");
  // These 500 ms don't count towards b, which needs its own full 550.
  vi.advanceTimersByTime(500);
  leave("a");
  point("b");
  vi.advanceTimersByTime(549);
  expect(shownKey()).toBeUndefined();
  vi.advanceTimersByTime(1);
  expect(shownKey()).toBe("b");
});

test("nothing opens while the wheel turns", () => {
  const { point, shownKey, turnWheel } = setUp();
  turnWheel(true);
  point("a");
  // The wait ends at 550 with the wheel turning and starts over, to end at 1100, after the wheel
  // has stopped at 1000.
  vi.advanceTimersByTime(1000);
  turnWheel(false);
  expect(shownKey()).toBeUndefined();
  vi.advanceTimersByTime(550);
  expect(shownKey()).toBe("a");
});

test("the pointer may cross over from the card to its preview", () => {
  const { point, leave, enter, shown } = setUp();
  point("a");
  vi.advanceTimersByTime(550);
  leave("a");
  vi.advanceTimersByTime(159);
  // One millisecond before the close would begin, this cancels it.
  enter();
  vi.advanceTimersByTime(1000);
  expect(shown()).toMatchObject({ data: { key: "a" } });
  leave("a");
  vi.advanceTimersByTime(160);
  expect(shown()?.leaving).toBe(true);
  vi.advanceTimersByTime(150);
  expect(shown()).toBeUndefined();
});

test("a pointer that is back on the card too late sees the preview go, and open again", () => {
  const { point, leave, shown } = setUp();
  point("a");
  vi.advanceTimersByTime(550);
  leave("a");
  vi.advanceTimersByTime(200);
  // Shrinking began at 160, so this return at 200 can't stop it: the preview goes at 310, and the
  // new wait ends at 750.
  point("a");
  vi.advanceTimersByTime(110);
  expect(shown()).toBeUndefined();
  vi.advanceTimersByTime(440);
  expect(shown()).toMatchObject({ data: { key: "a" } });
  expect(shown()?.leaving).toBeFalsy();
});

test("the next card's preview takes the place of the one before, whose end doesn't touch it", () => {
  const { point, leave, shownKey } = setUp();
  point("a");
  vi.advanceTimersByTime(550);
  point("b");
  vi.advanceTimersByTime(500);
  // Starts a's close, due 160 ms later; b opens after 50 ms and cancels that timer, which would
  // otherwise close b.
  leave("a");
  vi.advanceTimersByTime(50);
  expect(shownKey()).toBe("b");
  vi.advanceTimersByTime(1000);
  expect(shownKey()).toBe("b");
});

test("a preview under the turning wheel is hidden, and goes when the wheel rests", () => {
  const { point, shown, hold, closeNow } = setUp();
  point("a");
  vi.advanceTimersByTime(550);
  hold(true);
  // While held, closing only hides the preview, and b's wait ends without showing anything.
  // Letting go then removes the hidden one.
  closeNow();
  expect(shown()?.hidden).toBe(true);
  point("b");
  vi.advanceTimersByTime(550);
  expect(shown()?.data.key).toBe("a");
  hold(false);
  expect(shown()).toBeUndefined();
});

test("switched off, no preview opens or stays", () => {
  const { point, shown, setEnabled } = setUp();
  point("a");
  vi.advanceTimersByTime(550);
  setEnabled(false);
  point("b");
  vi.advanceTimersByTime(550);
  expect(shown()).toBeUndefined();
});
