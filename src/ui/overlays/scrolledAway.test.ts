/*
 * Pins the limit and its starting point: 561 is far from the first 500, though just 1 from the
 * call before, and another object starts afresh.
 */
import { expect, test } from "vitest";
import { createScrollWatch } from "./scrolledAway";

test("60 pixels from where the first scroll found something are near, 61 are far", () => {
  const isFar = createScrollWatch();
  const page = {};
  expect(isFar(page, { left: 0, top: 500 })).toBe(false);
  expect(isFar(page, { left: 0, top: 560 })).toBe(false);
  expect(isFar({}, { left: 0, top: 900 })).toBe(false);
  expect(isFar(page, { left: 0, top: 561 })).toBe(true);
});
