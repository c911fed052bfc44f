/*
 * Checks that places and steps give values within the range, without binary tails.
 */
import { expect, test } from "vitest";
import { sliderAccessibilityValue, sliderValueAfter, sliderValueAt } from "./sliderRules";

const opacity = { min: 0.3, max: 2, step: 0.05 };
const lines = { min: 0.04, max: 0.4, step: 0.01 };

// On a track of 200, 101 gives 0.3 + 0.505 * 1.7 = 1.1585, or 23.17 steps, which round to 23 *
// 0.05 = 1.15.
test.each([
  ["left of the track", -20, opacity, 0.3],
  ["right of the track", 500, opacity, 2],
  ["between two steps", 101, opacity, 1.15],
  ["at a value without an exact binary form", 100, lines, 0.22],
])("%s", (_place, x, range, value) => expect(sliderValueAt(x, 200, range)).toBe(value));

test("steps end at the range's ends, and leave no tail", () => {
  expect(sliderValueAfter(0.15, 1, lines)).toBe(0.16);
  // 0.25 would lie below the range.
  expect(sliderValueAfter(0.3, -1, opacity)).toBe(0.3);
  expect(sliderAccessibilityValue(1, 0.3, 2, "100%")).toEqual({ min: 30, max: 200, now: 100, text: "100%" });
});
