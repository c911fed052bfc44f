/*
 * Feeds ids to createOtherDevices and checks when onChange is told. onItems knows "film" and
 * "series" but not "folder", which plays the container that the server names beside a change.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createOtherDevices } from "./createOtherDevices";

// Date is faked along with the timers, so the time windows move with advanceTimersByTime.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A device that knows a film and a series, but no folders. */
const listen = () => {
  const onItems = vi.fn((ids: string[]) => ids.some((id) => ["film", "series"].includes(id)));
  const onChange = vi.fn();
  return { onItems, onChange, ...createOtherDevices({ onItems, onChange }) };
};

test("what happens on this device is no news", () => {
  const { onChange, note, noteOwn, notePlaying } = listen();
  note(["film"]); // the server may be quicker with this than with its answer
  noteOwn(["film"]);
  note(["film", "folder"]);
  notePlaying({ itemId: "film", mediaSourceId: "version", playMethod: "DirectPlay", titleId: "film" });
  vi.advanceTimersByTime(60_000);
  note(["version", "folder"]);
  vi.advanceTimersByTime(60_000);
  expect(onChange).not.toHaveBeenCalled();
});

test("what another device marks is news, also right after a mark made here", () => {
  const { onItems, onChange, note, noteOwn } = listen();
  noteOwn(["film"]);
  note(["film", "folder", "series"]);
  expect(onItems).toHaveBeenLastCalledWith(["folder", "series"]);
  // Takes the film out of the waiting news, but the folder and the series remain, so the timer
  // runs on.
  noteOwn(["film"]);
  vi.advanceTimersByTime(1000);
  expect(onChange).toHaveBeenCalledOnce();
});

test("however often something changes elsewhere, it is told every half minute", () => {
  const { onChange, note } = listen();
  for (let sec = 0; sec < 62; sec += 1) {
    note(["film"]);
    vi.advanceTimersByTime(1000);
  }
  // Told after 1 second, then at 31 and 61; the loop ends at 62.
  expect(onChange).toHaveBeenCalledTimes(3);
});
