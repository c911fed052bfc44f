/*
 * Checks the month grid's weeks, leading blanks and last day, and the month's written name.
 */
import { expect, test } from "vitest";
import { monthGrid, monthTitle } from "./monthGrid";

test.each([
  ["starting on a Saturday", 2025, 10, 6, 6, "2025-11-01", "2025-11-30"],
  ["of four full weeks", 2026, 1, 4, 0, "2026-02-01", "2026-02-28"],
  ["of a leap year", 2024, 1, 5, 4, "2024-02-01", "2024-02-29"],
])("a month %s", (_, year, month, weeks, emptyBefore, first, last) => {
  // Months count from zero, so 10 is November.
  const grid = monthGrid(year, month);
  const cells = grid.flat();
  expect(grid).toHaveLength(weeks);
  expect(grid.every((week) => week.length === 7)).toBe(true);
  // Blanks count too: six before a Saturday means weeks start on Sunday.
  expect(cells.indexOf(first)).toBe(emptyBefore);
  expect(cells.filter(Boolean).at(-1)).toBe(last);
});

test("months have names", () => {
  expect(monthTitle(2026, 0)).toBe("January 2026");
});
