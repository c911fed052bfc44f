/*
 * Checks the placing and width of previews with worked numbers.
 */
import { expect, test } from "vitest";
import { placePreview, previewWidth } from "./placePreview";

const size = { width: 340, height: 400 };
const window = { width: 1440, height: 900 };

// At the right edge the left side is 1440 - 340 - 12 = 1088. In the narrow window the same sum
// gives -2, so the margin of 12 wins.
test.each([
  ["in the middle", { left: 700, top: 300, width: 150, height: 225 }, window, { left: 605, top: 212.5 }],
  ["at the right edge", { left: 1380, top: 300, width: 150, height: 225 }, window, { left: 1088, top: 212.5 }],
  ["at the top", { left: 0, top: -100, width: 150, height: 225 }, window, { left: 12, top: 12 }],
  [
    "in a narrow window",
    { left: 100, top: 20, width: 150, height: 225 },
    { width: 350, height: 300 },
    { left: 12, top: 12 },
  ],
])("the preview of a card %s", (_where, card, room, place) => expect(placePreview(card, size, room)).toEqual(place));

// One and a half times the card, held between 340 and 420: 225 rises to 340, 450 drops to 420.
test.each([
  [150, 340],
  [250, 375],
  [300, 420],
])("a card %i wide has a preview %i wide", (width, wide) =>
  expect(previewWidth({ left: 0, top: 0, width, height: 0 })).toBe(wide),
);
