/*
 * Checks countdowns and day headings around the days where their wording changes.
 */
import { expect, test } from "vitest";
import { countdown, dayHeading } from "./countdown";
import { addDays } from "./days";

// Weeks and months are rounded: 18 days are 2.6 weeks and read 3, 75 days are 2.5 months and read
// 3.
test.each([
  [-1, "OUT NOW"],
  [0, "TODAY"],
  [1, "TOMORROW"],
  [2, "IN 2 DAYS"],
  [13, "IN 13 DAYS"],
  [14, "IN 2 WEEKS"],
  [18, "IN 3 WEEKS"],
  [59, "IN 8 WEEKS"],
  [60, "IN 2 MONTHS"],
  [75, "IN 3 MONTHS"],
])("a release %i days ahead: %s", (days, text) => {
  expect(countdown(addDays("2025-12-20", days), "2025-12-20")).toBe(text);
});

test.each([
  ["2025-12-31", "TODAY · WED DEC 31"],
  ["2026-01-01", "TOMORROW · THU JAN 1, 2026"],
  ["2025-12-30", "YESTERDAY · TUE DEC 30"],
  ["2025-12-07", "SUN DEC 7"],
])("the heading of %s is %s", (day, heading) => {
  expect(dayHeading(day, "2025-12-31")).toBe(heading);
});
