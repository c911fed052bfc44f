/*
 * Checks how a box becomes one of a few fetch widths, how that width gets into an address, and
 * when a delivered picture's shape calls for a wider one. The functions are pure, so the tables
 * need no set-up.
 */
import { expect, test } from "vitest";
import { artMaxWidth, artWidth, learnShape, sizedArtUri } from "./artWidth";

const poster = "https://tv.example/Items/1/Images/Primary?maxWidth=600&quality=90&tag=a";
const backdrop = "https://tv.example/Items/1/Images/Backdrop/0?maxWidth=600";

// 150 points at density 2 want 300 pixels, and 320 is the first step that holds them. Beyond the
// last step the width stays at 3840.
test.each([
  [150, 2, 320],
  [320.0000004, 1, 320], // a division's remainder is no reason for the next step
  [320.1, 1, 400],
  [100, 0, 160], // an unknown density counts as 1
  [5000, 2, 3840],
])("%f points at %f pixels each ask for %i", (width, ratio, step) => expect(artWidth(width, ratio)).toBe(step));

// A poster is guessed at 2:3, so a height of 600 takes a width of 400; a backdrop at 16:9 needs
// 533 for a height of 300, hence 600.
test.each([
  [poster, { width: 150, height: 225 }, 2, 320],
  [poster, { width: 150 }, 1, 160],
  [poster, { width: 200, height: 600 }, 1, 400], // covering that height takes a wider poster
  [backdrop, { width: 1200, height: 675 }, 1, 1280],
  [backdrop, { width: 100, height: 300 }, 1, 600],
  ["https://tv.example/Backdrops/1.jpg?maxWidth=600", { width: 100, height: 300 }, 1, 240], // no backdrop by its path
])("%s in %j", (uri, box, ratio, width) => expect(artMaxWidth(sizedArtUri(uri, box, ratio))).toBe(width));

test("nothing else of the address changes", () => {
  expect(sizedArtUri(`${poster}&maxWidth=7`, { width: 90 }, 1)).toBe(
    "https://tv.example/Items/1/Images/Primary?maxWidth=96&quality=90&tag=a&maxWidth=7",
  );
  expect(sizedArtUri("art/stars.jpg", { width: 90 }, 1)).toBe("art/stars.jpg");
});

test.each([
  ["a wide picture where a poster was expected", 240, 135, 240 / 135],
  ["a picture as expected", 240, 360, undefined],
  ["all that the server has", 200, 112, undefined],
  ["a picture of unknown size", 0, 0, undefined],
])("%s", (_, width, height, aspect) => {
  // The box asks for 240. At 240 by 135 covering its height takes 356 pixels, so the step rises to
  // 400 and the shape is learned.
  const box = { width: 200, height: 200 };
  const requested = sizedArtUri(poster, box, 1);
  const learned = learnShape({ uri: poster, box, pixelRatio: 1, requested, width, height });
  expect(learned?.aspect).toBe(aspect);
});
