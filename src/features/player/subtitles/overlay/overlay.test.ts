/*
 * Checks the overlay's calculations without rendering anything: fitting a picture into a view,
 * placing the parts of a picture cue, and splitting markup into runs. The placement cases share a
 * view of 1280 by 720 that the picture fills, and compare rounded top edges only.
 */
import { expect, test } from "vitest";
import type { PictureCue } from "../../../../source/contract/subtitles";
import { parseCueMarkup } from "./parseCueMarkup";
import { fitContentRect, placeParts, type Rect } from "./pictureGeometry";

test("a picture lies in the middle of its view, as large as it fits", () => {
  const view = { width: 1000, height: 1000 };
  // The width is the limit: 1000 × 1080 / 1920 is 562.5, and half of the 437.5 left over lies
  // above.
  expect(fitContentRect(view, { width: 1920, height: 1080 })).toEqual({
    top: 218.75,
    left: 0,
    width: 1000,
    height: 562.5,
  });
  expect(fitContentRect(view, { width: 0, height: 0 })).toEqual({ top: 0, left: 0, ...view });
});

const view = { width: 1280, height: 720 };
const screen: Rect = { top: 0, left: 0, ...view };
const cue = (h: number, ...parts: [x: number, y: number, w: number, h: number][]): PictureCue => ({
  type: "img",
  s: 0,
  w: 1920,
  h,
  i: parts.map(([x, y, w, h]) => ({ x, y, w, h, d: "" })),
});
const tops = (boxes: Rect[]) => boxes.map(({ top }) => Math.round(top));

// A canvas 1920 wide is scaled by 2/3. One that is 800 high becomes 533.3 and begins at 93.3, so a
// part at 600 lands at 493. Where 150 are covered, the lower part ends at 660, which is 90 past
// the free 570, and both parts rise by 90.
test.each<[string, PictureCue, Rect, number, number[]]>([
  ["scaled with its canvas", cue(1080, [0, 900, 300, 90]), screen, 0, [600]],
  ["about the middle of a canvas that is lower", cue(800, [0, 600, 300, 90]), screen, 0, [493]],
  ["on screen where its canvas reaches beyond", cue(1080, [0, 1050, 300, 90], [0, -30, 300, 90]), screen, 0, [660, 0]],
  ["above the controls, together", cue(1080, [0, 900, 300, 90], [0, 600, 300, 90]), screen, 150, [510, 310]],
  ["where it is when the controls don't reach it", cue(1080, [0, 600, 300, 90]), screen, 150, [400]],
])("a picture cue stands %s", (_, picture, place, covered, expected) => {
  expect(tops(placeParts(picture, place, view, covered))).toEqual(expected);
});

test("markup runs on over lines, and whatever is no markup is text", () => {
  const shape = (text: string) =>
    parseCueMarkup(text).map((line) =>
      line.map(({ text, italic, bold, underline }) =>
        [text, italic && "i", bold && "b", underline && "u"].filter(Boolean).join("|"),
      ),
    );
  expect(shape("<I>One\n\ntwo <b>three</b></i> four")).toEqual([["One|i"], [], ["two |i", "three|i|b", " four"]]);
  expect(shape("a <font>b</font> <3 <img src=x onerror=alert(1)>").flat().join("")).toBe(
    "a <font>b</font> <3 <img src=x onerror=alert(1)>",
  );
});
