/*
 * Checks where placePanel puts a 400 wide panel, on a desktop and on a phone.
 */
import { expect, test } from "vitest";
import { placePanel } from "./placePanel";

const key = (left: number, top: number) => ({ left, top, width: 46, height: 46 });
const desktop = { width: 1440, height: 900 };
const phone = { width: 390, height: 844 };

// The key at 800 has its middle at 823, so the panel starts at 623; the one at 1340 would start at
// 1163 and is held at 1440 - 400 - 12 = 1028.
test.each([
  ["above the middle of its key", desktop, key(800, 818), { left: 623, bottom: 94, width: 400, maxHeight: 794 }],
  ["inside the right edge", desktop, key(1340, 818), { left: 1028 }],
  ["as wide as a phone lets it", phone, key(300, 776), { left: 12, width: 366 }],
  ["in the corner without a key", desktop, null, { left: 1016, bottom: 120 }],
])("a panel opens %s", (_name, size, anchor, place) =>
  expect(placePanel(size, anchor, { width: 400 })).toMatchObject(place),
);
