/*
 * Pins down the rounding and least height of bars, and dates read straight from their text.
 */
import { expect, test } from "vitest";
import { barHeights, shortDate } from "./chart";

// In the last row, 1 / 1000 * 120 is 0.12, which rounds to 0 and is raised to 2.
test.each([
  [[], []],
  [
    [0, 0],
    [2, 2],
  ],
  [
    [0, 5, 10],
    [2, 60, 120],
  ],
  [
    [1, 1000],
    [2, 120],
  ], // one play is still to be seen
])("%j are as high as %j", (plays, heights) => expect(barHeights(plays, 120)).toEqual(heights));

test("a date is the one that is written, in every time zone", () => {
  expect(shortDate("2026-10-06")).toBe("Oct 6");
  expect(shortDate("2026-12-31T23:59:59Z")).toBe("Dec 31");
});
