/*
 * Checks which chapter a book goes on with, judged by how far each one was heard.
 */
import { expect, test } from "vitest";
import { chapterToGoOn } from "./chapterQueue";

test.each([
  ["a new one", [0, 0, 0], 0],
  ["one left within a chapter", [1, 0.4, 0], 1],
  ["one left between chapters, with the end of an earlier one skipped", [0.97, 1, 0], 2],
  ["one heard to its end, and begun again", [1, 0.2, 1], 1],
  ["one heard whole", [1, 1, 1], 0],
])("%s goes on at the right chapter", (_name, heard, expected) => {
  // Chapters without a duration would be filtered out, so each gets one.
  const chapters = heard.map((progress, index) => ({ id: `${index}`, name: "", durationSec: 60, progress }));
  expect(chapterToGoOn({ chapters })).toBe(expected);
});
