import { expect, test } from "vitest";
import { barHeights } from "./chart";

test.each([
  [[], []],
  [
    [0, 0],
    [2, 2],
  ],
  [
    [0, 5, 10],
    [2, 60, 120],
  ],
  [
    [1, 1000],
    [2, 120],
  ], // one play is still to be seen
])("%j are as high as %j", (plays, heights) => expect(barHeights(plays, 120)).toEqual(heights));
