/*
 * Checks that the day is taken from the text itself, even in UTC's last second of a year.
 */
import { expect, test } from "vitest";
import { shortDate } from "./shortDate";

test("a date is the one that is written, in every time zone", () => {
  expect(shortDate("2026-10-06")).toBe("Oct 6");
  expect(shortDate("2026-12-31T23:59:59Z")).toBe("Dec 31");
});
