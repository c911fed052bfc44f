import { expect, test } from "vitest";
import { placePicture } from "./placePicture";

const box = { width: 200, height: 100 };

test.each([
  // A wide logo stands on the box's floor, a high one at its left.
  ["left bottom", "contain", { width: 400, height: 100 }, { left: 0, top: 50, width: 200, height: 50 }],
  ["left center", "contain", { width: 50, height: 50 }, { left: 0, top: 0, width: 100, height: 100 }],
  // Of a portrait the upper part stays in view.
  ["center 20%", "cover", { width: 100, height: 150 }, { left: 0, top: -40, width: 200, height: 300 }],
  ["right", "cover", { width: 300, height: 100 }, { left: -100, top: 0, width: 300, height: 100 }],
] as const)("%s, %s", (position, fit, picture, place) => {
  const { left, top, width, height } = placePicture({ box, picture, fit, position });
  // A product with 0 may be -0.
  expect({ left: left + 0, top: top + 0, width, height }).toEqual(place);
});
