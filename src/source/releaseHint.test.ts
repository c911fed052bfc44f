/*
 * Holds isUpcoming and comingLabel to a fixed clock, so that the outcomes don't change with the
 * day on which the tests run.
 */
import { expect, test } from "vitest";
import { comingLabel, isUpcoming } from "./releaseHint";

/**
 * Noon leaves room on both sides: one second later is still upcoming, while the same day without a
 * time is already out.
 */
const now = Date.parse("2025-06-15T12:00:00Z");

test.each([
  [{ releaseDate: "2025-06-15T12:00:01Z" }, true],
  [{ releaseDate: "2025-06-15" }, false],
  [{ releaseDate: "2025-01-01", year: 2030 }, false], // the date decides
  [{ releaseDate: "some day", year: 2026 }, true],
  [{ year: 2025 }, false],
  [{}, false],
])("%j is upcoming: %s", (hint, upcoming) => {
  expect(isUpcoming(hint, now)).toBe(upcoming);
});

test.each([
  [{ releaseDate: "2025-08-01" }, "COMING AUG 1"],
  [{ releaseDate: "2026-03-14T00:00:00.0000000Z" }, "COMING MAR 14, 2026"],
  [{ releaseDate: "some day", year: 2026 }, "COMING 2026"],
  [{ year: 0 }, "COMING SOON"],
])("%j reads %s", (hint, label) => {
  expect(comingLabel(hint, now)).toBe(label);
});
