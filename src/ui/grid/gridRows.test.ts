/*
 * Checks the arithmetic that decides which rows are drawn and how far the page must shift. The
 * spans are half-open, and one step's result is often passed on as the next step's drawn rows, as
 * happens while a page scrolls.
 */
import { expect, test } from "vitest";
import { nextRows, rowsToDraw, shiftFor } from "./gridRows";

/** A window of 900 over rows of 300, `scrolled` down by so much. */
const view = (scrolled: number) => ({ top: -scrolled, height: 900, pitch: 300 });

test("rows in view are drawn at once, those around them soon, and nothing as long as the drawn ones will do", () => {
  const jumped = nextRows({ first: 0, end: 6 }, view(30_000));
  // 30000 / 300 is row 100, and the lower edge at 30900 ends the span at 103.
  expect(jumped).toEqual({ rows: { first: 100, end: 103 }, urgent: true });
  const around = nextRows(jumped!.rows, view(30_000));
  expect(around).toEqual({ rows: { first: 97, end: 106 }, urgent: false });
  // Half the reach, 450, asks for rows 99 up to 106, which are still drawn; at 30600 it asks for
  // 100 up to 107, one too many.
  expect(nextRows(around!.rows, view(30_300))).toBeUndefined();
  expect(nextRows(around!.rows, view(30_600))).toEqual({ rows: { first: 99, end: 108 }, urgent: false });
});

test("a page at rest draws more, and no more than that", () => {
  const rested = nextRows({ first: 97, end: 106 }, view(30_000), "resting")!.rows;
  // Resting reaches four heights, 3600 each way: 26400 / 300 is 88 and 34500 / 300 is 115.
  expect(rested).toEqual({ first: 88, end: 115 });
  expect(nextRows(rested, view(30_000), "resting")).toBeUndefined();
});

test("a grid below the view has no rows to draw, and one above it none before its first", () => {
  expect(nextRows({ first: 0, end: 0 }, { top: 5000, height: 900, pitch: 300 })).toBeUndefined();
  expect(nextRows({ first: 0, end: 3 }, view(0))?.rows.first).toBe(0);
});

test.each([
  ["taller", 600, { first: 98, end: 103 }],
  ["shorter", -600, { first: 100, end: 105 }],
])("below %s rows, no row in view is missing", (_, extra, rows) => {
  // Extra height widens the span at one end only: 600 more moves the start two rows up, 600 less
  // moves the end two rows down.
  expect(nextRows({ first: 100, end: 103 }, { ...view(30_000), extra })?.rows).toEqual(rows);
});

test.each([
  ["in view", 4, [3, 4, 5]],
  ["scrolled away", 40, [3, 4, 5, 39, 40, 41]],
  ["at the start", 0, [0, 1, 3, 4, 5]],
  ["at the end", 99, [3, 4, 5, 98, 99]],
])("the focused row %s stays, with those that the arrow keys reach from it", (_, focused, rows) => {
  expect(rowsToDraw({ first: 3, end: 6 }, 100, focused)).toEqual(rows);
});

test("cards in view stay there when the window's width changes how many stand in a row", () => {
  const before = { top: -30_100, pitch: 300, columns: 7 };
  const narrow = { top: -30_050, pitch: 250, columns: 5 };
  // The first row in view begins with card 700, 100 above the window's edge.
  expect(narrow.top - shiftFor(before, narrow) + (700 / 5) * 250).toBe(-100);
  // Plain scrolling leaves columns and pitch alone, so nothing is corrected.
  expect(shiftFor(before, { ...before, top: -30_400 })).toBe(0);
  expect(shiftFor({ ...before, top: 300 }, narrow)).toBe(0);
});
