/*
 * Drives the seek preview with a fake clock and a mocked seek, to check how far the preview moves
 * and when the playhead follows.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { fakePlayhead } from "../testing/fakePlayhead";
import { createSeekPreview, PREVIEW_SETTLE_MS } from "./createSeekPreview";

const seek = vi.fn();
const at = (sec: number, duration = 3600) => createSeekPreview(() => ({ playhead: fakePlayhead(sec), duration, seek }));

beforeEach(() => {
  // The fake clock moves Date.now too, from which a hold reckons its step.
  vi.useFakeTimers();
  seek.mockReset();
  return () => void vi.useRealTimers();
});

test("steps add up, and the playhead follows once, after they rest", () => {
  const preview = at(100);
  for (let press = 0; press < 3; press++) {
    preview.act({ type: "preview", by: 10 });
    // Stops a millisecond short of settling, so the next press has to start the wait over.
    vi.advanceTimersByTime(PREVIEW_SETTLE_MS - 1);
  }
  expect(seek).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(seek.mock.calls).toEqual([[130]]);
  expect(preview.sec()).toBe(undefined);
});

test("a held key runs ever faster in its first direction, until it is let go", () => {
  const preview = at(0);
  preview.act({ type: "holdPreview", direction: 1 });
  vi.advanceTimersByTime(900);
  // The press moves 10 at once, and the ticks at 250, 500 and 750 ms add 10 each.
  expect(preview.sec()).toBe(40);
  preview.act({ type: "holdPreview", direction: -1 });
  vi.advanceTimersByTime(1100);
  // The other direction is ignored while a hold runs. The five ticks from 1000 to 2000 ms add 30
  // each: 40 + 150 = 190.
  expect(preview.sec()).toBe(190);
  preview.act({ type: "releasePreview" });
  vi.advanceTimersByTime(PREVIEW_SETTLE_MS);
  expect(seek.mock.calls).toEqual([[190]]);
});

test("it stays inside the video, and select takes it at once", () => {
  const preview = at(5, 20);
  preview.act({ type: "preview", by: -10 });
  expect(preview.sec()).toBe(0);
  for (let press = 0; press < 4; press++) preview.act({ type: "preview", by: 10 });
  preview.act({ type: "confirmPreview" });
  // The first confirm cleared the preview, so this one finds nothing to seek to.
  preview.act({ type: "confirmPreview" });
  expect(seek.mock.calls).toEqual([[20]]);
});

test("nothing is sought after it was called off, or while the length isn't known", () => {
  const preview = at(100);
  preview.act({ type: "holdPreview", direction: 1 });
  preview.cancel();
  at(0, 0).act({ type: "preview", by: 10 });
  // This comes to an end only because cancel stopped the hold's interval.
  vi.runAllTimers();
  expect(seek).not.toHaveBeenCalled();
});
