/*
 * Pins the arithmetic of the television canvas: how edges snap, how wide cards may be, and how the
 * screen is put into words.
 */
import { expect, test } from "vitest";
import {
  screenLine,
  stepTvEdge,
  TV_CANVAS,
  TV_FOCUS_SCALE,
  TV_SAFE_AREA,
  TV_SIDE_BAR,
  tvGrid,
  tvRowCard,
  tvSafeArea,
} from "./tvMetrics";

test.each([
  [2, { x: 4, y: 2 }], // half a step goes up
  [13.9, { x: 12, y: 7 }],
  [50, { x: 48, y: 27 }],
  [-4, { x: 0, y: 0 }],
  [Number.NaN, { x: 24, y: 14 }],
])("an edge of %s snaps to its steps", (edge, area) => expect(tvSafeArea(edge)).toEqual(area));

test("the edge steps within its bounds", () => {
  expect(stepTvEdge(24, -1)).toBe(20);
  expect(stepTvEdge(48, 1)).toBe(48);
  // The edge is snapped before it is stepped: 2 becomes 4, and one step down gives 0.
  expect(stepTvEdge(2, -1)).toBe(0);
});

// With 5 columns a row has 864 - 24 = 840, less 5 gaps of 18. 750 / 5.53 gives 135, which still
// fits with 5 pixels to grow.
test.each([
  { columns: 5, grid: { cardW: 146, gap: 18, inset: 5 }, rowCard: 135 },
  { columns: 3, grid: { cardW: 254, gap: 18, inset: 8 }, rowCard: 222 },
])("$columns focused cards beside a side bar stay in the picture", ({ columns, grid, rowCard }) => {
  const gutter = TV_SAFE_AREA.x;
  const content = TV_CANVAS.width - gutter - TV_SIDE_BAR.keys;
  expect(tvGrid(content - 2 * gutter, columns, TV_FOCUS_SCALE)).toEqual(grid);
  expect(tvRowCard(content, gutter, columns + 0.5, TV_FOCUS_SCALE)).toBe(rowCard);
});

test("the screen is told in few figures", () => {
  expect(screenLine(1920.4, 1079.6, 2)).toBe("Screen 1920 × 1080 at 2×");
  expect(screenLine(1280, 720, 4 / 3)).toBe("Screen 1280 × 720 at 1.33×");
});
