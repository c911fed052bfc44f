/*
 * Checks what the theme helpers give on a device: plain colours without CSS variables, a focus
 * drawn as a border, and no style element after a theme change.
 */
import { Platform } from "react-native";
import { expect, test, vi } from "vitest";
import { applyTheme } from "./applyTheme";
import { focusRing, nativeFocus } from "./focusLook";
import { glass } from "./glass";
import { ledText } from "./styles";
import { colors } from "./tokens";

test("native styles hold plain values only", () => {
  expect(colors.bg).toBe("#0b0d12");
  // A shadow and live blur are asked for, yet neither may show up in the result: both pass through
  // the web helper.
  expect(glass(0.45, 26, { live: true, shadow: "0 2px 4px #000" })).toEqual({
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.14)",
    backgroundColor: "rgba(16,19,26,0.85)",
  });
  expect(ledText("#00d2ff")).toEqual({ color: "#00d2ff", fontFamily: "JetBrains Mono", fontWeight: "700" });
});

test("focus shows as a border, and grows the control on a television", () => {
  expect(nativeFocus(true, "#fff")).toEqual({ borderColor: "#fff", scale: 1 });
  expect(focusRing(false, "#fff")).toBeUndefined();
  // Focus asks for the platform on each call, so the same arguments now give another scale.
  vi.spyOn(Platform, "isTV", "get").mockReturnValue(true);
  expect(nativeFocus(true, "#fff")).toEqual({ borderColor: "#fff", scale: 1.06 });
});

test("a theme leaves the device as it is", () => {
  applyTheme("midnight");
  expect(document.getElementById("velmoria-theme")).toBeNull();
});
