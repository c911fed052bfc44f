/*
 * Checks the cue buffer from outside: which window it wants loaded next, in what order cues stand
 * however they arrive, and what is on screen at a given second. The helpers build cues from little
 * more than their times, and buffers that hold loaded ranges but no cues.
 */
import { describe, expect, test } from "vitest";
import type { PictureCue, TextCue } from "../../contract/subtitles";
import { createCueBuffer } from "./createCueBuffer";

/**
 * The text defaults to the start, so that expected lists can name cues by when they begin.
 */
const cue = (s: number, e: number, t = `${s}`): TextCue => ({ type: "cue", s, e, t });

/**
 * Without parts it is an empty picture, which clears the one before.
 */
const picture = (s: number, ...parts: string[]): PictureCue => ({
  type: "img",
  s,
  w: 1920,
  h: 1080,
  i: parts.map((d) => ({ x: 0, y: 0, w: 10, h: 10, d })),
});

const loaded = (...ranges: [number, number][]) => {
  const buffer = createCueBuffer();
  for (const range of ranges) buffer.markLoaded(...range);
  return buffer;
};

describe("the next window", () => {
  // Each row gives the loaded ranges, the playhead, the film's length and the window expected. At
  // 179 there are 121 seconds left, more than the 120 that suffice; at 180 exactly 120, so the
  // next window is due. Ranges 0.4 seconds apart are joined, those 0.6 apart are not.
  test.each<[string, [number, number][], number, number, object | null]>([
    ["begins at the playhead", [], 0, 3600, { from: 0, to: 300 }],
    ["has no end while the length isn't known", [], 500, 0, { from: 500, to: 800 }],
    ["waits while enough is loaded", [[0, 300]], 179, 3600, null],
    ["comes in time", [[0, 300]], 180, 3600, { from: 300, to: 600 }],
    ["ends with the film", [[0, 300]], 250, 400, { from: 300, to: 400 }],
    ["isn't worth the last half second", [[0, 599.6]], 590, 600, null],
    ["is none beyond the film's end", [[0, 300]], 610, 600, null],
    ["goes on behind a part that came incomplete", [[0, 250]], 260, 3600, { from: 260, to: 560 }],
    [
      "takes ranges that nearly touch as one",
      [
        [300.4, 600],
        [0, 300],
      ],
      290,
      600,
      null,
    ],
    [
      "sees a gap between others",
      [
        [0, 300],
        [300.6, 600],
      ],
      290,
      600,
      { from: 300, to: 600 },
    ],
    ["ignores a range that ends before it begins", [[300, 250]], 270, 3600, { from: 270, to: 570 }],
  ])("%s", (_, ranges, sec, durationSec, window) => {
    expect(loaded(...ranges).nextWindow(sec, durationSec)).toEqual(window);
  });
});

test("cues stand in the order in which they begin, each once, however they arrive", () => {
  const buffer = createCueBuffer();
  buffer.add([cue(20, 30), cue(10, 40, "first"), cue(10, 40, "second")]);
  const { version } = buffer;
  // Times are compared in whole milliseconds: 10.0004 becomes 10000 like 10, so this is a
  // duplicate, and progress is no cue. Neither may raise the version.
  buffer.add([cue(10.0004, 40, "second"), { type: "progress", covered: [], complete: false }]);
  expect(buffer.version).toBe(version);
  buffer.add([cue(5, 25)]);
  expect(buffer.version).toBeGreaterThan(version);
  expect(buffer.activeAt(24).text.map(({ t }) => t)).toEqual(["5", "first", "second", "20"]);
  // A cue's end is exclusive: the one from 5 to 25 is gone at 25.
  expect(buffer.activeAt(25).text.map(({ t }) => t)).toEqual(["first", "second", "20"]);
});

test("what is said stays while a sign moves", () => {
  const buffer = createCueBuffer();
  // The 90 steps of 1/24 second run until 13.75. By 13.5, 82 of them have begun since the words
  // did, so looking back over only a few cues would miss these.
  buffer.add([
    cue(10, 14, "said"),
    ...Array.from({ length: 90 }, (_, step) => cue(10 + step / 24, 10 + (step + 1) / 24)),
  ]);
  expect(buffer.activeAt(13.5).text.map(({ t }) => t)).toContain("said");
});

test("a picture lasts until the next one, or a while when that hasn't come", () => {
  const buffer = createCueBuffer();
  // Pictures are told apart by their start alone, so "again" at 10 is dropped. The empty one at 20
  // ends "hello".
  buffer.add([picture(100, "last"), picture(10, "hello"), picture(20), picture(10, "again")]);
  const shownAt = (sec: number) => buffer.activeAt(sec).image?.i[0]?.d;
  expect([5, 15, 21, 100, 114, 116].map(shownAt)).toEqual([undefined, "hello", undefined, "last", "last", undefined]);
  // The last picture is held for 15 seconds, until 115. Once the range around 116 is loaded, no
  // later picture can be missing there, so it stays.
  buffer.markLoaded(100, 400);
  expect(shownAt(116)).toBe("last");
});

test("a typeset track of 60,000 cues is taken in, also when its beginning comes last", () => {
  // Starts lie 50 milliseconds apart, so none is taken for a duplicate.
  const cues = Array.from({ length: 60_000 }, (_, index) => cue(index / 20, index / 20 + 2));
  const buffer = createCueBuffer();
  // To sort them anew with each would take a minute, more than any test has.
  for (const half of [cues.slice(30_000), cues.slice(0, 30_000)]) for (const one of half) buffer.add([one]);
  expect(buffer.texts).toEqual(cues);
});
