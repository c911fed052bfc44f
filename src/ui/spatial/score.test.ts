/*
 * Checks the cost that ranks where an arrow key leads: exact sums from one fixed origin box, then
 * only the order of targets below a wide one.
 */
import { expect, test } from "vitest";
import type { Direction } from "./direction";
import { FAR_OFF, score } from "./score";

const box = (left: number, top: number, width = 100, height = 100) => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
});
const never = Number.POSITIVE_INFINITY;

// Sideways, the second row is 5 ahead + 2.2 × 50 across + 0.05 × 150 between middles = 122.5; a
// gap across above 80 adds FAR_OFF.
test.each<[string, Direction, ReturnType<typeof box>, number]>([
  ["the next one in the line", "right", box(110, 0), 10],
  ["a nearer one off the line", "right", box(105, 150), 122.5],
  ["a far one in the line", "right", box(400, 0), 300],
  ["one too far off the line", "right", box(110, 300), FAR_OFF + 465],
  ["one two lines below, however far along", "right", box(600, 190), FAR_OFF + 707.5],
  ["one behind", "right", box(-110, 0), never],
  ["a wider one below", "right", box(0, 110, 200), never],
  ["one that begins 4 px inside", "down", box(0, 96), 0],
  ["one beside, slightly lower", "down", box(110, 5), never],
  ["one above", "up", box(0, -130), 30],
  ["one to the left", "left", box(-130, 0), 30],
])("%s, going %s", (_name, direction, to, cost) => expect(score(box(0, 0), to, direction)).toBeCloseTo(cost));

test("down from a whole line comes first to what stands at its start", () => {
  const line = box(0, 0, 900);
  // 900 is over four times 100, so left edges are compared, not middles: 10, 15.5 and 30.
  const costs = [0, 110, 400].map((left) => score(line, box(left, 110), "down"));
  expect(costs).toEqual([...costs].sort((one, other) => one - other));
  // Equal costs would pass the sorted check, so ties are ruled out here.
  expect(new Set(costs).size).toBe(3);
});
