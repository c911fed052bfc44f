/*
 * Checks the scroll offsets of pages and rows against worked positions, including both ends of the
 * content.
 */
import { expect, test } from "vitest";
import { centredOffset, isInView, rowOffset } from "./scrollRules";

// The card's middle is at 1100, less half the viewport: 830. The tall part gives 900 - 60 = 840.
// The last would be centred at 2680, but the content ends at 3000 - 540 = 2460.
test.each([
  ["centres a card", { top: 1000, height: 200 }, 540, 3000, 0, 830],
  ["stays on a page shorter than the screen", { top: 100, height: 50 }, 540, 300, 0, 0],
  ["shows a tall part from its top, below the bar", { top: 900, height: 500 }, 540, 3000, 60, 840],
  ["stops at the end", { top: 2900, height: 100 }, 540, 3000, 0, 2460],
])("the page %s", (_name, node, viewport, content, inset, offset) =>
  expect(centredOffset(node, viewport, content, inset)).toBe(offset),
);

// A card 300 high grows by 9 on each side.
test.each([
  [230, true],
  [232, false],
  [70, true],
  [68, false],
])("a card that stands at %i can be seen whole: %s", (top, seen) =>
  expect(isInView({ top, height: 300 }, 0, 540, 60)).toBe(seen),
);

// Cards 100 wide grow by 3 on each side; 118 is one card with its gap.
const row = { offset: 300, viewport: 600, content: 2000, margin: 118 };

// Growth and margin make 3 + 118 = 121. To the right: 800 + 100 + 121 - 600 = 421; to the left:
// 300 - 121 = 179. The wide card grows by 21, and its left edge wins: 700 - 139 = 561.
test.each([
  ["rests while the card shows with its neighbours", { left: 500, width: 100 }, row, 300],
  ["moves no further than it must to the right", { left: 800, width: 100 }, row, 421],
  ["moves no further than it must to the left", { left: 300, width: 100 }, row, 179],
  ["starts at the first card", { left: 0, width: 100 }, row, 0],
  ["ends at the last card", { left: 1900, width: 100 }, row, 1400],
  ["shows the left edge of a card wider than the screen", { left: 700, width: 700 }, row, 561],
])("a row %s", (_name, card, view, offset) => expect(rowOffset(card, view)).toBe(offset));
