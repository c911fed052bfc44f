/*
 * Pins down the rules that decide what a reader sees and where a book stands: which message a file
 * gets, how the page is built and what it may say back, what taps, swipes and remote keys turn,
 * and how places are measured. The functions are called directly with plain values, so no book is
 * opened. The page test parses real markup and so needs a DOM. The tables mostly sit on limits,
 * with a value on either side.
 */
import { expect, test } from "vitest";
import { fileAnswer } from "./fileRules";
import { inlineScript, pageBaseUrl, readerPageHtml } from "./page/readerPageHtml";
import { readPageMessage } from "./page/readPageMessage";
import { createMeasure } from "./script/createMeasure";
import { pointerTurn } from "./script/pointerTurns";
import { remoteTurn } from "./useReaderKeys";

test("nothing ends the page's scripts early", () => {
  expect(inlineScript('a="</SCRIPT>";b="<!-- "</b>')).toBe('a="<\\/SCRIPT>";b="<\\!-- "</b>');
  const look = { text: "#fff", background: "#000", fontSize: 110 };
  const at = "</script><script>alert(1)</script>";
  const setup = { fileUrl: "https://media.test/a", progress: 0, at, look, spread: "none", locationChars: 1 } as const;
  const page = new DOMParser().parseFromString(readerPageHtml(["one()"], setup), "text/html");
  // One is the setup's JSON and the other is "one()"; had the target in `at` closed its element,
  // its own script would be counted too.
  expect(page.querySelectorAll("script")).toHaveLength(2);
  expect(JSON.parse(page.getElementById("reader-setup")!.textContent!)).toEqual(setup);
});

test.each([
  ["https://media.test:8920/base/Items/1/File?ApiKey=a", "https://media.test:8920/"],
  ["blob:https://app.test/1", undefined],
  ["file:///a.epub", undefined],
  ["no address", undefined],
])("the page of %s stands at %s", (url, base) => expect(pageBaseUrl(url)).toBe(base));

// Flags that are absent become false and unknown fields are dropped. A number outside 0 to 1 is
// clamped, but "0.5" as text voids the message. JSON writes NaN as null, so null is refused
// likewise.
test.each([
  [
    { type: "open", extra: 1 },
    { type: "open", rtl: false },
  ],
  [{ type: "settled" }, { type: "settled" }],
  [
    { type: "progress", percentage: 1.7, turned: true },
    { type: "progress", percentage: 1, turned: true },
  ],
  [
    { type: "progress", percentage: -0.2 },
    { type: "progress", percentage: 0, turned: false },
  ],
  [{ type: "progress", percentage: "0.5" }, null],
  [{ type: "progress", percentage: null }, null],
  [
    { type: "failed", reason: 404 },
    { type: "failed", reason: "" },
  ],
  [
    { type: "outline", pages: 0, toc: "none" },
    { type: "outline", outline: { toc: [] } },
  ],
  [{ type: "close" }, null],
  [["open"], null],
  [1, null],
])("the page's %j is heard as %j", (message, heard) => {
  expect(readPageMessage(JSON.stringify(message))).toEqual(heard);
});

test("what is no message at all is ignored", () => expect(readPageMessage("{")).toBeNull());

/**
 * Thirds of this width end at 100 and 200, and neither limit itself turns a page. A swipe needs 40
 * across, and more across than down.
 */
const WIDTH = 300;

test.each([
  ["a tap at the right edge", 201, [0, 0], "right"],
  ["a tap at the left edge", 99, [0, 0], "left"],
  ["a tap at one third", 100, [0, 0], undefined],
  ["a tap at two thirds", 200, [0, 0], undefined],
  ["a swipe to the left", 100, [-40, 39], "right"],
  ["a swipe to the right", 290, [40, 0], "left"],
  ["too short for a swipe and too long for a tap", 290, [39, 0], undefined],
  ["a diagonal", 290, [-40, 40], undefined],
] as const)("%s", (_what, x, [dx, dy], way) => {
  expect(pointerTurn({ x, y: 50 }, { x: x + dx, y: 50 + dy }, WIDTH)).toBe(way);
});

test("a place leads back to where it was taken, also at the beginning of a chapter", () => {
  const sizes = [120_000, 0, 77_777, 333, 900_001, 5000];
  const measure = createMeasure(sizes.map((size, index) => ({ size, linear: index === 3 ? "no" : null })));
  // Parts 1 and 3 are left out: one is empty and the other isn't linear, so both count as 0 and
  // can't be found.
  for (const index of [0, 2, 4, 5])
    for (const within of [0, 0.001, 0.5, 0.999]) {
      // The server keeps seven digits.
      const stored = Math.round(measure.shareAt(index, within) * 1e7) / 1e7;
      // The start of part 4 is 197777 of 1102778, stored as 0.1793443, which leads back to about
      // 197776.95. Without the slack of 0.5 that would be the end of part 2.
      const found = measure.find(stored);
      expect(found.index).toBe(index);
      expect(Math.abs(found.within - within) * sizes[index]!).toBeLessThan(0.5);
    }
  expect(measure.find(1).index).toBe(5);
});

test.each([
  ["left", 1, "left"],
  ["right", 1, "right"],
  ["right", 0, undefined],
  ["longRight", 0, "right"],
  ["longRight", 1, undefined],
  ["up", 1, undefined],
])("the remote's %s %i turns %s", (eventType, eventKeyAction, way) => {
  expect(remoteTurn({ eventType, eventKeyAction })).toBe(way);
});

// The first name is decoded to one with spaces around it and must still be recognised. A browser's
// answer comes before the address is looked at, so a key changes nothing there.
test.each([
  ["a?%20ApiKey%20=1", "ios", "You can read this PDF in the web app.", false],
  ["a?X-Emby-Token=1", "android", "You can read this PDF in the web app.", false],
  ["a?ticket=1", "android", "PDFs open in another app on this device.", true],
  ["a?ticket=1", "samsung", "You can read this PDF in the web app.", false],
  ["a?ApiKey=1", "browser", "This PDF opens in a tab of its own.", true],
] as const)("a PDF at %s, in %s: %s", (path, place, message, opens) => {
  const url = `https://media.test/${path}`;
  expect(fileAnswer({ url, isPdf: true, failed: false, place })).toEqual({ message, opens });
});
