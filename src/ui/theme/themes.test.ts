/*
 * Checks how a theme name and a user's own choices become theme values: extremes are pulled back
 * into bounds, and unknown names end at the default.
 */
import { expect, test } from "vitest";
import { THEMES, themeFromCustom, themeVars } from "./themes";

test("a custom theme without choices looks like the default glass", () => {
  expect(themeVars("custom")).toMatchObject({
    bg: "#0b0d12",
    glassRgb: "16,19,26",
    saturate: 1.25,
    line: "rgba(255,255,255,0.14)",
    lineStrong: "rgba(255,255,255,0.21)",
    keyBg: "rgba(24,27,36,0.52)",
    veil: "rgba(11,13,18,0.46)",
  });
});

test.each([
  [{ line: 0.9 }, { line: "rgba(255,255,255,0.50)", lineStrong: "rgba(255,255,255,0.57)" }],
  [{ line: 0.01 }, { line: "rgba(255,255,255,0.02)", lineStrong: "rgba(255,255,255,0.09)" }],
  [{ glassK: 1.6 }, { glassMin: 0.7, keyBg: "rgba(24,27,36,0.83)" }],
  [{ glassK: 2 }, { glassMin: 0.7, keyBg: "rgba(24,27,36,0.96)" }],
  [{ glass: "#ffffff" }, { glassRgb: "62,62,62", keyBg: "rgba(70,70,72,0.52)" }],
  [{ bg: "#F4F1EA" }, { bg: "#3c3c39" }],
  [{ bg: "#204060" }, { bg: "#204060" }],
  [{ glass: "white" }, { glassRgb: "16,19,26" }],
])("a custom theme keeps %j within readable bounds", (custom, expected) => {
  expect(themeFromCustom(custom)).toMatchObject(expected);
});

test("a name that is no preset falls back to the default", () => {
  expect(themeVars("deep-sea")).toBe(THEMES["deep-sea"]);
  // Every plain object inherits a toString, so a lookup that counts inherited names would take
  // this for a preset.
  expect(themeVars("toString")).toBe(THEMES["glass-keycap"]);
  expect(themeVars()).toBe(THEMES["glass-keycap"]);
});
