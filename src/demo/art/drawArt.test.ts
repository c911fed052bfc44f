/*
 * Runs the catalogue's file names and some invented ones through `drawArt` and checks the SVG text
 * itself: that it parses, has the right width, stays small and comes out equal twice.
 */
import { expect, test } from "vitest";
import { pictureFiles } from "../pictureFiles";
import { drawArt } from "./drawArt";
import { worlds } from "./worlds/worlds";

/**
 * `constructor` is a property that plain objects inherit, so these names catch lookups that forget
 * to ask for own keys.
 */
const UNKNOWN = [
  "poster-film-17.jpg",
  "album-anything.jpg",
  "logo-nobody.png",
  "cast-constructor.jpg",
  "constructor-x",
  "",
];

test("everything that the demo shows has art made for it", () => {
  const names = pictureFiles().map((fileName) => fileName.replace(/\.\w+$/, ""));
  // Portraits and logos are left out because `drawArt` makes them without a scene in `worlds`.
  expect(names.filter((name) => !/^(cast|logo)-/.test(name) && !(name in worlds))).toEqual([]);
});

test.each([...pictureFiles(), ...UNKNOWN])("%s is a small, complete drawing of the width asked for", (fileName) => {
  const drawing = drawArt(fileName, 320);
  const page = new DOMParser().parseFromString(drawing, "image/svg+xml");
  expect(page.querySelector("parsererror")).toBeNull();
  expect(page.documentElement.getAttribute("width")).toBe("320");
  // A template string takes a bad number without an error, so it shows up only as text.
  expect(/NaN|undefined|Infinity|\[object/.exec(drawing)).toBeNull();
  const used = [...drawing.matchAll(/(?:url\(|href=")#(\w+)/g)].map(([, id]) => id);
  expect(used.filter((id) => !drawing.includes(`id="${id}"`))).toEqual([]);
  expect(drawing.length).toBeLessThan(20_000);
  expect(drawArt(fileName, 320) === drawing).toBe(true);
});
