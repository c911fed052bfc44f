/*
 * Checks how a query is split into words and how large its keys get.
 */
import { expect, test } from "vitest";
import { searchKeycaps } from "./searchKeycaps";

const words = (query: string) => searchKeycaps(query, 1920, false).words.map((letters) => letters.join(""));

test.each([
  ["", ["SEARCH"]],
  ["  the   dark  knight ", ["THE", "DARK", "KNIGHT"]],
  ["x".repeat(60), ["X".repeat(48)]],
])("%j is written as %j", (query, expected) => expect(words(query)).toEqual(expected));

// Knight at 300 has 300 - 48 = 252 of room; less five gaps of 8 that is 212, and a sixth of it
// rounds down to 35.
test.each([
  ["the dark knight", 1920, false, 46],
  ["the dark knight rises", 1920, false, 40],
  ["the dark knight", 1920, true, 34],
  ["the dark knight rises", 1920, true, 28],
  ["extraordinary", 390, false, 22], // the word runs wider than the page before keys get unreadable
  ["knight", 300, false, 35],
])("%s in %i (compact: %s) has keys of %i", (query, width, compact, key) => {
  expect(searchKeycaps(query, width, compact).key).toBe(key);
});
