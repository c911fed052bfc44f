/*
 * Checks which parts of an answer keepEqual takes over from the previous one, by identity and not
 * only by content.
 */
import { expect, test } from "vitest";
import { keepEqual } from "./keepEqual";

test("an equal answer is the previous one", () => {
  // The clone shares no object with this one, and NaN equals itself only under Object.is.
  const previous = { rows: [{ id: "a", items: [1, Number.NaN, null] }], next: undefined };
  expect(keepEqual(previous, structuredClone(previous))).toBe(previous);
});

test("records of a list are found by their id, wherever they moved", () => {
  // Only "b" differs, so it alone is new, while "a" and "c" keep their objects in swapped places.
  const previous = [{ id: "a" }, { id: "b", seen: false }, { id: "c" }];
  const next = keepEqual(previous, [{ id: "c" }, { id: "b", seen: true }, { id: "a" }]);
  expect(next).toEqual([{ id: "c" }, { id: "b", seen: true }, { id: "a" }]);
  expect([next[0] === previous[2], next[1] === previous[1], next[2] === previous[0]]).toEqual([true, false, true]);
});

test.each([
  ["a field that went", { a: 1, b: 1 }, { a: 1 }],
  ["an undefined field in the place of another", { a: 1, b: undefined }, { a: 1, c: undefined }],
  ["a shorter list", [1, 2], [1]],
  ["a list that was a record", { 0: 1 }, [1]],
  ["a zero of the other sign", 0, -0],
  ["an instance of a class, which may hold more than it shows", new Date(0), new Date(0)],
])("%s is a change", (_case, previous, next) => {
  // toBe tells 0 from -0, as it compares with Object.is.
  expect(keepEqual(previous, next)).not.toBe(previous);
  expect(keepEqual(previous, next)).toStrictEqual(next);
});
