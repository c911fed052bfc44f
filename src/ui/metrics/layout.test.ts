/*
 * Feeds window sizes to `layoutFor` and some of the resulting layouts on to `cardGrid`, without
 * React or a device. The widths sit on both sides of the breakpoints, and the card sizes pin how
 * gutter, gap and rounding work together.
 */
import { expect, test } from "vitest";
import { cardGrid } from "./cardGrid";
import { layoutFor } from "./layout";

/**
 * A height of 800 is above the limit for `low`, so only the width decides here.
 */
const page = (width: number, bars = 0) => layoutFor({ window: { width, height: 800 }, bars });
const standard = { name: "standard", factor: 1 };

test.each([
  [719, { phone: true, gutter: 18 }],
  [720, { phone: false, gutter: 32 }],
  [1099, { gutter: 32 }],
  [1100, { gutter: 56, wide: false }],
  [1600, { wide: true }],
])("a window %i wide", (width, layout) => expect(page(width)).toMatchObject(layout));

// At 844 wide the usual gutter is 32, and the larger of gutter and inset wins: 47 replaces it, 20
// doesn't.
test("a phone held sideways keeps its content clear of its rounded corners", () => {
  const window = { width: 844, height: 390 };
  expect(layoutFor({ window, bars: 0, sideInset: 47 }).gutter).toBe(47);
  expect(layoutFor({ window, bars: 0, sideInset: 20 }).gutter).toBe(32);
});

test.each([
  ["a phone held sideways", { width: 844, height: 390 }, true],
  ["a small phone held sideways", { width: 640, height: 360 }, true],
  ["a phone whose keyboard is open", { width: 360, height: 380 }, false],
])("%s", (_, window, low) => expect(layoutFor({ window, bars: 0 }).low).toBe(low));

test("a side bar takes from the content, not from the window", () => {
  const tv = layoutFor({ window: { width: 960, height: 540 }, bars: 96, tvEdge: 24 });
  expect(tv).toMatchObject({ width: 864, phone: false, tv: true, gutter: 24 });
  // 864 less two gutters of 24 leaves 816. A card of 147 would need 735 + 72 + 10 = 817, so it
  // shrinks to 146.
  expect(cardGrid(tv, standard, "poster", 0)).toEqual({ columns: 5, cardW: 146, gap: 18, inset: 5 });
});

// Phones have a fixed number of columns, wider windows derive it: at 768 the room is 704, and 726
// / 192 = 3.78 rounds to 4 columns of 159.
test.each([
  [390, { name: "compact", factor: 0.8 }, { gap: 10, cardW: 81, columns: 4 }],
  [390, { name: "comfortable", factor: 1.22 }, { gap: 15, cardW: 169, columns: 2 }],
  [390, { factor: 1 }, { gap: 12, cardW: 110, columns: 3 }],
  [768, standard, { gap: 22, cardW: 159, columns: 4 }],
  [1280, standard, { gap: 22, cardW: 176, columns: 6 }],
])("cards in a window %i wide at density %j", (width, density, grid) => {
  expect(cardGrid(page(width), density, "poster", 0)).toEqual({ ...grid, inset: 0 });
});

test.each([
  ["a phone held upright", { width: 390, height: 844 }, true],
  ["the same on its side", { width: 667, height: 375 }, false],
  ["an upright tablet", { width: 768, height: 1024 }, false],
])("words below or beside pictures: %s", (_, window, stacked) =>
  expect(layoutFor({ window, bars: 0 }).stacked).toBe(stacked),
);
