/*
 * Checks how stored settings become a complete subtitle style, and how a style's background and
 * opacity become one backdrop colour. Each table row names just the fields that differ from the
 * standard style, so an empty object expects every default.
 */
import { expect, test } from "vitest";
import type { Settings } from "../../source/contract/settings";
import { subtitleBackdropColor } from "./subtitleLook";
import { type SubtitleStyle, subtitleStyleFrom } from "./subtitleStyle";

const standard: SubtitleStyle = {
  size: "medium",
  color: "#ffffff",
  font: "default",
  edge: "shadow",
  background: "none",
  opacity: 0.6,
  position: "default",
};

// The default edge follows the stored background, not the converted one: "shadow" and "none" both
// end without a backdrop, but only "none" loses the edge as well.
test.each<[object | undefined, Partial<SubtitleStyle>]>([
  [undefined, {}], // while the settings load
  [{ subtitleBackground: "shadow" }, {}],
  [{ subtitleBackground: "shadow", subtitleEdge: "none" }, { edge: "none" }],
  [{ subtitleBackground: "none" }, { edge: "none" }],
  [{ subtitleBackground: "none", subtitleEdge: "raised" }, { edge: "raised" }],
  [{ subtitleBackground: "solid" }, { background: "box" }],
  [
    { subtitleBackground: "glass", subtitleOpacity: 5 },
    { background: "glass", opacity: 1 },
  ],
  [{ subtitleOpacity: 0.1 }, { opacity: 0.25 }],
  [{ subtitleOpacity: "0.9" }, {}],
  [{ subtitleColor: "yellow" }, { color: "#ffe06a" }],
  [{ subtitleColor: "#123456" }, { color: "#123456" }],
  [{ subtitleColor: "Yellow", subtitleSize: "huge", subtitleFont: "comic" }, {}],
])("the settings %o make a style", (settings, changes) => {
  expect(subtitleStyleFrom(settings as Partial<Settings>)).toEqual({ ...standard, ...changes });
});

test("glass lets some of the picture through, whatever was chosen for a box", () => {
  // Glass takes min(0.9, 1), so 0.9; a box takes the 1 unchanged.
  expect(subtitleBackdropColor({ ...standard, background: "glass", opacity: 1 })).toBe("rgba(16,19,26,0.9)");
  expect(subtitleBackdropColor({ ...standard, background: "box", opacity: 1 })).toBe("rgba(0,0,0,1)");
});
