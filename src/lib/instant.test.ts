/*
 * Checks that digits beyond milliseconds are cut, not rounded, that offsets count, and that empty,
 * unreadable or year 1 dates give undefined.
 */
import { expect, test } from "vitest";
import { parseInstant } from "./instant";

test.each([
  ["2025-01-01T00:00:01.2345678Z", Date.UTC(2025, 0, 1, 0, 0, 1, 234)],
  ["2025-01-01T02:00:00.0000000+02:00", Date.UTC(2025, 0, 1)],
  ["2025-01-01", Date.UTC(2025, 0, 1)],
  ["0001-01-01T00:00:00.0000000Z", undefined],
  ["soon", undefined],
  ["", undefined],
  [undefined, undefined],
])("%s is %s", (text, instant) => {
  expect(parseInstant(text)).toBe(instant);
});
