/*
 * Feeds `placePopover` plain numbers and compares just the fields that each case is about. Without
 * a `height`, as before the first drawing, the panel counts as `maxHeight` high.
 */
import { expect, test } from "vitest";
import { placePopover } from "./placePopover";

const window = { width: 960, height: 540, insets: { top: 0, bottom: 0 } };
const size = { width: 320, maxHeight: 520, align: "left" as const };
const card = (left: number, top: number, height = 40) => ({ left, top, width: 100, height });

// The usable height ends at 540 - 8 = 532. In the second case the card ends at 240, so 288 are
// free below and less above. A panel of 430 fits neither, stays on the lower side and is pushed up
// to 532 - 430 = 102, over the card.
test.each([
  ["below, where all of it has room", card(100, 240), { ...size, height: 200 }, { left: 100, top: 286 }],
  ["over its card, where neither side has room for all", card(100, 200), { ...size, height: 430 }, { top: 102 }],
  ["above a card near the bottom", card(100, 450), { ...size, height: 200 }, { left: 100, top: 244, maxHeight: 288 }],
  ["above, where all of it has room", card(100, 280, 0), { ...size, height: 260 }, { left: 100, top: 14 }],
  ["above, but never past the edge", card(100, 450), size, { left: 100, top: 8, maxHeight: 520 }],
  ["inside the right edge", card(900, 100), { ...size, height: 200 }, { left: 632, top: 146, maxHeight: 386 }],
  ["with its right edge at the control's", card(500, 100), { ...size, align: "right" as const }, { left: 280 }],
  ["over a card that fills the window", card(100, 10, 480), size, { top: 12, maxHeight: 520 }],
  ["no wider than the window", card(0, 0), { ...size, width: 2000 }, { left: 8, width: 944 }],
])("opens %s", (_name, anchor, panel, place) => expect(placePopover(anchor, window, panel)).toMatchObject(place));

test("a phone's clock and home bar stay clear", () => {
  const phone = { width: 390, height: 844, insets: { top: 59, bottom: 34 } };
  expect(placePopover(card(0, 700), phone, { ...size, maxHeight: 900 })).toMatchObject({ top: 67 });
  // From 59 + 8 = 67 down to 844 - 34 - 8 = 802 leaves 735.
  expect(placePopover(card(0, 100), phone, { ...size, maxHeight: 900 })).toMatchObject({ top: 67, maxHeight: 735 });
});
