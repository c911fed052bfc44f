import { expect, test } from "vitest";
import {
  screenLine,
  stepTvEdge,
  TV_FOCUS_SCALE,
  tvColumns,
  tvGrid,
  tvMetrics,
  tvRowCard,
  tvSafeArea,
  tvSideBarWidth,
  tvUnitFor,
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
  expect(stepTvEdge(2, -1)).toBe(0);
});

test.each([
  {
    width: 960,
    metrics: { safeArea: { x: 24, y: 14 }, type: { body: 16, secondary: 14, rowTitle: 20, pageTitle: 28 } },
    sideBar: 96,
    posters: { cardW: 146, gap: 18, inset: 5 },
    stills: { cardW: 254, gap: 18, inset: 8 },
    rowCards: [135, 222],
  },
  {
    width: 1280,
    metrics: { safeArea: { x: 32, y: 19 }, type: { body: 21, secondary: 19, rowTitle: 27, pageTitle: 37 } },
    sideBar: 128,
    posters: { cardW: 196, gap: 24, inset: 6 },
    stills: { cardW: 339, gap: 24, inset: 11 },
    rowCards: [180, 296],
  },
  {
    width: 1920,
    metrics: { safeArea: { x: 48, y: 28 }, type: { body: 32, secondary: 28, rowTitle: 40, pageTitle: 56 } },
    sideBar: 192,
    posters: { cardW: 294, gap: 36, inset: 9 },
    stills: { cardW: 509, gap: 36, inset: 16 },
    rowCards: [271, 445],
  },
])("a screen $width wide keeps focused cards inside it", ({ width, metrics, sideBar, posters, stills, rowCards }) => {
  const unit = tvUnitFor(width);
  const gutter = tvMetrics(unit).safeArea.x;
  const content = width - tvSideBarWidth(unit, gutter);
  const grid = (columns: number) => tvGrid(content - 2 * gutter, columns, unit, TV_FOCUS_SCALE);
  const rowCard = (columns: number) => tvRowCard(content, gutter, columns + 0.5, unit, TV_FOCUS_SCALE);
  expect(tvMetrics(unit)).toEqual(metrics);
  expect(width - content).toBe(sideBar);
  expect(grid(tvColumns("poster"))).toEqual(posters);
  expect(grid(tvColumns("landscape", "unknown"))).toEqual(stills);
  expect([rowCard(5), rowCard(3)]).toEqual(rowCards);
});

test("the screen is told in few figures", () => {
  expect(screenLine(1920.4, 1079.6, 2)).toBe("Screen 1920 × 1080 at 2×");
  expect(screenLine(1280, 720, 4 / 3)).toBe("Screen 1280 × 720 at 1.33×");
});
