/*
 * Checks that currentLine gives the place of the last timed line that has begun, and -1 where
 * there is none.
 */
import { expect, test } from "vitest";
import { currentLine } from "./currentLine";

/**
 * The middle line has no start and is passed over: 15.4 still gives 0, and 99 gives 2.
 */
const lines = [{ text: "one", start: 12 }, { text: "" }, { text: "two", start: 15.5 }];

test.each([
  [11.9, -1],
  [12, 0],
  [15.4, 0],
  [99, 2],
])("at %f seconds line %i is sung", (sec, place) => {
  expect(currentLine({ synced: true, source: "", lines }, sec)).toBe(place);
});

test("lyrics without times follow nothing", () => {
  expect(currentLine({ synced: false, source: "", lines }, 99)).toBe(-1);
});
