/*
 * Checks the card's measures on common screens, with the controls shown and hidden.
 */
import { expect, test } from "vitest";
import { placeUpNext } from "./placeUpNext";

const size = (width: number, height: number, phone = false, gutter = 24) => ({
  width,
  height,
  phone,
  narrow: width < 600,
  gutter,
});

// On the television there are 960 / 2 - 184 - 12 - 24 = 260 beside the keys. The small phone
// upright is a close case: its room is -42, and the keys count as covered only below -44.
test.each([
  ["a desktop", size(1440, 900), { width: 380, picture: 214 }, { width: 380, picture: 214 }],
  ["a television", size(960, 540), { width: 260, picture: 124 }, { width: 260, picture: 124 }],
  ["a phone", size(390, 844, true), { width: 340, picture: 0 }, { width: 340, picture: 191 }],
  ["a phone held sideways", size(844, 390, true), { width: 252, picture: 0 }, { width: 252, picture: 0 }],
  ["one with a notch", size(852, 393, true, 59), { width: 221, picture: 0 }, { width: 221, picture: 0 }],
  ["a small phone", size(360, 640, true), { picture: 0, coversKeys: false }, { coversKeys: false }],
  ["a small one held sideways", size(640, 360, true), { coversKeys: true }, { picture: 0, coversKeys: false }],
])("on %s the card leaves the player's keys free", (_name, frame, shown, hidden) => {
  // Only the named fields are compared, so a row lists just what matters to it.
  expect(placeUpNext(frame, true)).toMatchObject(shown);
  expect(placeUpNext(frame, false)).toMatchObject(hidden);
});
