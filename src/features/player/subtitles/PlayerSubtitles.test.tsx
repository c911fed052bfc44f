/*
 * Draws the subtitles in a test player whose video is a plain object, and checks which text stands
 * there at a given second. Time is faked: a test sets the playhead, lets the timers run and then
 * reads the container's text. Streamed cues come through a buffer and those of a file as a list,
 * so both ways of drawing are covered, and so is the loading notice.
 */
import { act } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { VideoHandle } from "../../../platform/video/types";
import { createCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import { drawInPlayer } from "../testing/drawInPlayer";
import { PlayerSubtitles } from "./PlayerSubtitles";
import type { SubtitleSelection } from "./useSubtitles";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Timers run inside act, so React has drawn their updates before a test looks.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

const draw = async (changes: Partial<SubtitleSelection>) => {
  const video = { currentTime: 0, paused: false, videoWidth: 1920, videoHeight: 1080 } as VideoHandle;
  const videoRef = { current: video };
  const { container, changePlayer } = await drawInPlayer(<PlayerSubtitles />, {
    video: { videoRef },
    subtitles: changes,
  });
  const moveTo = async (sec: number) => {
    // The component holds this same object through videoRef, so changing currentTime is enough to
    // seek.
    video.currentTime = sec;
    await pass(50);
    return container.textContent;
  };
  return {
    container,
    moveTo,
    redraw: (subtitles: Partial<SubtitleSelection>, chrome = {}) =>
      changePlayer({ video: { videoRef }, subtitles, chrome }),
  };
};

test("streamed cues come and go with the playhead, those that arrive late too", async () => {
  const buffer = createCueBuffer();
  buffer.add([
    { type: "cue", s: 1, e: 4, t: "<i>Hello</i> <img src=x>" },
    { type: "cue", s: 3, e: 5, t: "you" },
  ]);
  const { container, moveTo } = await draw({ buffer });
  expect(await moveTo(0.5)).toBe("");
  // Both cues are due at 3.5: the i tag is taken as markup, while img stays text and doesn't
  // become an element.
  expect(await moveTo(3.5)).toBe("Hello <img src=x>you");
  expect(container.querySelector("img")).toBeNull();
  // The end is exclusive: the cue from 3 to 5 is gone at 5.
  expect(await moveTo(5)).toBe("");
  buffer.add([{ type: "cue", s: 4, e: 9, t: "late" }]);
  expect(await moveTo(5)).toBe("late");
});

test("that cues are still loading is told after a while, and only where none is due", async () => {
  const buffer = createCueBuffer();
  const loading = { buffer, cueStream: { status: "loading", error: null } } as const;
  const { container, moveTo, redraw } = await draw(loading);
  // The notice waits: it is absent at 1400 ms and there by 1600.
  await pass(1400);
  expect(container.textContent).toBe("");
  await pass(200);
  expect(container.textContent).toBe("Loading subtitles…");
  buffer.add([{ type: "cue", s: 1, e: 4, t: "Hello" }]);
  expect(await moveTo(2)).toBe("Hello");
  redraw({ buffer });
  expect(await moveTo(5)).toBe("");
});

test("a file that takes minutes is told of for a moment, and again with the controls", async () => {
  const { container, redraw } = await draw({ cueStream: { status: "loading", error: null } });
  await pass(2000);
  expect(container.textContent).toBe("Loading subtitles…");
  await pass(10_000);
  expect(container.textContent).toBe("");
  // With the controls shown the notice isn't brief, so it is back without a timer.
  redraw({ cueStream: { status: "loading", error: null } }, { shown: true });
  expect(container.textContent).toBe("Loading subtitles…");
});

test("the cues of a file are shown as they are, while their time lasts", async () => {
  const sign = { start: 1, end: 4, text: "Hello\n<3" };
  const { moveTo } = await draw({ cues: [sign, { start: 2, end: 3, text: "Said" }] });
  expect(await moveTo(0.9)).toBe("");
  // A file's text is plain already, so "<3" stays.
  expect(await moveTo(1)).toBe("Hello\n<3");
  expect(await moveTo(2)).toBe("Hello\n<3Said");
  expect(await moveTo(4)).toBe("");
});
