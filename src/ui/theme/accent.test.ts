import { expect, test } from "vitest";
import { accentFrom } from "./accent";
import { accents } from "./tokens";

test.each([
  ["#000000", "#979797", "#4c4c4c"], // lightened until dark text can stand on it
  ["#FF0000", "#ff6767", "#803434"],
  ["#ffffff", "#ffffff", "#808080"],
  ["#abc", "#00d2ff", "#006980"], // no colour that a picker stores
  [undefined, "#00d2ff", "#006980"],
])("%s becomes the accent %s", (hex, color, deep) => {
  expect(accentFrom(hex)).toMatchObject({ name: "custom", color, deep });
});

test("presets keep their colour, and glow in it", () => {
  for (const { color } of accents) expect(accentFrom(color).color).toBe(color);
  expect(accents[0].glow(0.45)).toBe("rgba(0,210,255,0.45)");
});
