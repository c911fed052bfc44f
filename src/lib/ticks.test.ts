/*
 * Checks both directions: numeric text counts like a number, amounts that are negative, absent,
 * unreadable or infinite give 0, and fractions end as whole ticks.
 */
import { expect, test } from "vitest";
import { secondsToTicks, ticksToSeconds } from "./ticks";

test.each([
  [36_000_000_000, 3600],
  ["36000000000", 3600],
  [0, 0],
  [-10_000_000, 0],
  [undefined, 0],
  ["soon", 0],
  [Number.POSITIVE_INFINITY, 0],
])("%s ticks are %d seconds", (ticks, seconds) => {
  expect(ticksToSeconds(ticks)).toBe(seconds);
});

test("seconds become whole ticks", () => {
  expect(secondsToTicks(1.23456789)).toBe(12_345_679);
  expect(secondsToTicks(-1)).toBe(0);
});
