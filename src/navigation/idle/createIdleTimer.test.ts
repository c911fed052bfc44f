/*
 * Runs the idle timer on fake time, without React, and reads its phase together with the last
 * thing it asked of `hold`. The tests lead it from off through waiting to showing, and back to off
 * by each of the ways out.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createIdleTimer, IDLE_AFTER_MS, IDLE_HOLD_CAP_MS } from "./createIdleTimer";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const setUp = () => {
  let held = false;
  const timer = createIdleTimer({ hold: (on) => (held = on), onPhase: () => {} });
  return { timer, state: () => [timer.phase, held] };
};

test("nothing happens until something has played", () => {
  const { timer, state } = setUp();
  timer.key();
  vi.advanceTimersByTime(IDLE_AFTER_MS);
  expect(state()).toEqual(["off", false]);
});

test("keys put the idle screen off, and end it for good", () => {
  const { timer, state } = setUp();
  timer.playbackStopped();
  vi.advanceTimersByTime(IDLE_AFTER_MS - 1);
  timer.key();
  // The key began the full wait anew, so the phase is still waiting here, though almost twice the
  // time has passed since the playback.
  vi.advanceTimersByTime(IDLE_AFTER_MS - 1);
  expect(state()).toEqual(["waiting", true]);
  vi.advanceTimersByTime(1);
  expect(state()).toEqual(["showing", true]);
  // A key during the showing stops the timer instead of starting another wait; it takes a new
  // playback to begin one.
  timer.key();
  vi.advanceTimersByTime(IDLE_AFTER_MS);
  expect(state()).toEqual(["off", false]);
});

test("the television may sleep in the end, with the idle screen still up", () => {
  const { timer, state } = setUp();
  timer.playbackStopped();
  // The cap starts when the idle screen appears, so the hold lasts for the sum of both times, and
  // ends without a change of phase.
  vi.advanceTimersByTime(IDLE_AFTER_MS + IDLE_HOLD_CAP_MS - 1);
  expect(state()).toEqual(["showing", true]);
  vi.advanceTimersByTime(1);
  expect(state()).toEqual(["showing", false]);
});

test.each(["playbackStarted", "leftApp", "dispose"] as const)("%s calls the idle screen off", (event) => {
  const { timer, state } = setUp();
  timer.playbackStopped();
  timer[event]();
  vi.advanceTimersByTime(IDLE_AFTER_MS);
  expect(state()).toEqual(["off", false]);
});
