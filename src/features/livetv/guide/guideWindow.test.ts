/*
 * Checks with one overlapping list that programsIn and nowOn agree on what is showing.
 */
import { expect, test } from "vitest";
import type { Program } from "../../../source/contract/livetv";
import { guideWindow, nowOn, programsIn, SLOT } from "./guideWindow";

const { windowStart } = guideWindow(Date.UTC(2027, 0, 1, 12, 10));

/** Its start and end, in slots after the window's start. */
const program = (start: number, end: number) =>
  ({ start: windowStart + start * SLOT, end: windowStart + end * SLOT }) as Program;

test("a guide whose programmes overlap shows one at a time", () => {
  // The second ends at 1, where the third starts; the third is cut from 40 to 2. The empty one
  // drops out, and 7 lies beyond the window's six slots.
  const programs = [program(-2, 0), program(-1, 3), program(1, 40), program(2, 2), program(2, 4), program(7, 8)];
  const shown = programsIn({ programs }, windowStart);
  expect(shown.map(({ program, until }) => [program, (until - windowStart) / SLOT])).toEqual([
    [programs[1], 1],
    [programs[2], 2],
    [programs[4], 4],
  ]);
  // A millisecond before each end, nowOn must name the same programme.
  expect(shown.map(({ until }) => nowOn({ programs }, until - 1))).toEqual(shown.map(({ program }) => program));
});
