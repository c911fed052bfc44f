import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createOtherDevices } from "./createOtherDevices";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("what happens on this device is no news, and what happens elsewhere is told soon, but not again and again", () => {
  const onChange = vi.fn();
  const devices = createOtherDevices(onChange);
  devices.note(); // the server may be quicker with this than with its answer
  devices.noteOwn();
  devices.note();
  vi.advanceTimersByTime(60_000);
  expect(onChange).not.toHaveBeenCalled();

  devices.note();
  vi.advanceTimersByTime(2000);
  expect(onChange).toHaveBeenCalledOnce();
  for (let sec = 0; sec < 60; sec += 10) {
    devices.note();
    vi.advanceTimersByTime(10_000);
  }
  expect(onChange.mock.calls.length).toBeLessThan(4);
  vi.advanceTimersByTime(60_000);
  expect(onChange.mock.calls.length).toBeGreaterThan(1);
});
