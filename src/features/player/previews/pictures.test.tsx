/*
 * Checks which pictures the seek bar shows and when they are fetched, with loadImage mocked and
 * fake timers in place of real waiting. Most tests go through open, which joins useFramePictures
 * and useScrubFrame as a player would: look moves the pointer, wait lets time pass, frame reads
 * what is shown. The last test drives the frame capture directly, on a prepared video element.
 */
import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { createFrameCapture } from "../../../platform/video/createFrameCapture";
import type { PreviewFrames } from "../../../source/contract/playback";
import { loadImage } from "../../../ui/art/loadImage";
import { momentsAhead } from "./servicePictures";
import { useFramePictures } from "./useFramePictures";
import { useScrubFrame } from "./useScrubFrame";

vi.mock("../../../ui/art/loadImage", () => ({ loadImage: vi.fn() }));

/**
 * Addresses that fail to load. The mock reads this variable at each call, so a test can change it
 * midway.
 */
let missing: string[] = [];
const loaded = () => vi.mocked(loadImage).mock.calls.map(([address]) => address);

// The reset clears the counted calls and any slower loader that a test put in. The returned
// function runs after each test and brings the real timers back.
beforeEach(() => {
  missing = [];
  vi.mocked(loadImage)
    .mockReset()
    .mockImplementation(async (address) => !missing.includes(address));
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

const service: PreviewFrames = { kind: "frames", base: "frame?ticket=1" };
const frame = (sec: number) => `frame?ticket=1&t=${sec}&w=240&d=7200`;

/**
 * A sheet holds 5 × 5 pictures 10 s apart, so sheet 0 covers the seconds up to 250 and sheet 1
 * begins there.
 */
const sheets: PreviewFrames = {
  kind: "trickplay",
  layout: { width: 160, height: 90, columns: 5, rows: 5, count: 60, intervalMs: 10_000 },
  tileUrl: async (index) => `sheet ${index}`,
};

const open = (frames: PreviewFrames | null, startSec?: number) => {
  const playback = { url: "https://elsewhere.example/film.mp4", startSec };
  // Starts with null, which means that no moment is being looked at.
  const { result, rerender, unmount } = renderHook(
    (sec: number | null) => useScrubFrame(useFramePictures({ playback, frames, duration: 7200 }), sec),
    { initialProps: null as number | null },
  );
  // Runs timers and the promises between them inside act, so React has applied the updates before
  // a test looks.
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  return { frame: () => result.current, look: rerender, unmount, wait };
};

test("the sheet's picture for the moment that is looked at, once the pointer rests", async () => {
  const { frame, look, wait } = open(sheets);
  // Each moment gets 50 ms, too short for a fetch. The last one has rested 60 ms after the next
  // wait.
  for (const sec of [12, 250, 400, 129]) {
    look(sec);
    await wait(50);
  }
  expect(loaded()).toEqual([]);
  await wait(10);
  // 129 s falls on picture 12: row 2, column 2, hence x 320 and y 180 in a sheet of 800 by 450.
  const sheet = { sheetWidth: 800, sheetHeight: 450, width: 160, height: 90 };
  expect(frame()).toEqual({ src: "sheet 0", crop: { x: 320, y: 180, ...sheet } });
  // 300 s lies on sheet 1, which fails to load, so the earlier picture stays.
  missing = ["sheet 1"];
  look(300);
  await wait(60);
  expect(frame()?.src).toBe("sheet 0");
});

test("only the sheet around the start is fetched ahead", async () => {
  const { wait } = open(sheets, 260);
  // Fetching ahead holds off for 6 s. The start at 260 s lies on sheet 1, and even a minute later
  // no other sheet has been fetched.
  await wait(5999);
  expect(loaded()).toEqual([]);
  await wait(60_000);
  expect(loaded()).toEqual(["sheet 1"]);
});

test("the nearest picture of the service stands in until the right one is there", async () => {
  const { frame: shown, look, wait, unmount } = open(service);
  await wait(6000);
  expect(loaded()).toHaveLength(30);
  vi.mocked(loadImage).mockImplementation(() => new Promise((answer) => setTimeout(() => answer(true), 500)));
  look(307);
  await wait(40);
  // Of the moments fetched ahead, 120 and 360 are the neighbours of 307, and 360 is nearer. Half a
  // second later the frame at 300 takes its place.
  expect(shown()).toEqual({ src: frame(360) });
  await wait(500);
  expect(shown()).toEqual({ src: frame(300) });
  look(360);
  await wait(40);
  // 30 fetched ahead and one for 300; the frame at 360 is not fetched a second time.
  expect(loaded()).toHaveLength(31);
  unmount();
});

test("a closed player fetches nothing more", async () => {
  const { wait, unmount } = open(service);
  vi.mocked(loadImage).mockImplementation(() => new Promise((answer) => setTimeout(() => answer(true), 500)));
  // Fetching ahead starts at 6 s, so the player closes while it is under way.
  await wait(6600);
  unmount();
  const before = loaded().length;
  await wait(5000);
  expect(loaded()).toHaveLength(before);
});

// The moments lie in the middle of equal parts: 7200 s in 30 parts of 240 s begins with 120 and
// 360. A video of 50 s gets none.
test.each([
  [7200, 30, [120, 360]],
  [600, 10, [30, 90]],
  [50, 0, []],
])("a video of %i s has %i pictures fetched ahead", (duration, count, first) => {
  const moments = momentsAhead(duration);
  expect(moments).toHaveLength(count);
  expect(moments.slice(0, 2)).toEqual(first);
});

test("a video from elsewhere, of which the server has no pictures, has none", async () => {
  const { frame, look, wait } = open(null);
  look(100);
  await wait(1000);
  expect(frame()).toBeNull();
});

test("the copy that pictures are taken from loads no longer than somebody looks for them", async () => {
  const copy = document.createElement("video");
  // Fixed properties make the element look as if its metadata had loaded, without any real video.
  Object.defineProperties(copy, { readyState: { value: copy.HAVE_METADATA }, duration: { value: 7200 } });
  // The capture creates its own video element, so this hands it the one that the test can watch.
  vi.spyOn(document, "createElement").mockReturnValue(copy);
  const capture = createFrameCapture(`${location.origin}/film.mp4`)!;
  const isOpen = () => copy.hasAttribute("src");
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  for (const sec of [10, 20]) {
    void capture.pictureAt(sec);
    await pass(200);
    // Stands for the browser's word that the frame is ready. The copy is still open 200 ms later
    // and closed after 300, so a quick next request finds it loaded.
    copy.dispatchEvent(new Event("seeked"));
    await pass(200);
    expect(isOpen()).toBe(true);
  }
  await pass(100);
  expect(isOpen()).toBe(false);

  void capture.pictureAt(30); // it never comes
  // Without a "seeked" event the copy is given up after 4 s, so a stuck video doesn't stay open.
  await pass(3999);
  expect(isOpen()).toBe(true);
  await pass(1);
  expect(isOpen()).toBe(false);
  vi.restoreAllMocks();
});
