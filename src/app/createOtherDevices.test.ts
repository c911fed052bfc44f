import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createOtherDevices } from "./createOtherDevices";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("what happens on this device is no news, and what happens elsewhere is told soon, but not again and again", () => {
  const onItems = vi.fn();
  const onChange = vi.fn();
  const devices = createOtherDevices({ onItems, onChange });
  devices.note(["film"]); // the server may be quicker with this than with its answer
  devices.noteOwn();
  devices.note(["film"]);
  vi.advanceTimersByTime(60_000);
  onItems.mockClear();
  devices.notePlaying({ itemId: "film", mediaSourceId: "version", playMethod: "DirectPlay", titleId: "film" });
  devices.note(["version"]);
  vi.advanceTimersByTime(60_000);
  expect([onItems, onChange].flatMap(({ mock }) => mock.calls)).toEqual([]);

  devices.notePlaying(undefined);
  devices.note(["film"]);
  expect(onItems).toHaveBeenCalledWith(["film"]);
  vi.advanceTimersByTime(2000);
  expect(onChange).toHaveBeenCalledOnce();
  for (let sec = 0; sec < 60; sec += 10) {
    devices.note(["film"]);
    vi.advanceTimersByTime(10_000);
  }
  expect(onChange.mock.calls.length).toBeLessThan(4);
  vi.advanceTimersByTime(60_000);
  expect(onChange.mock.calls.length).toBeGreaterThan(1);
});
