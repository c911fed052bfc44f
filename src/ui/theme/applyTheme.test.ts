/*
 * Checks that a theme reaches the page as one style element and a name on the root element, and
 * that it is stored for the next start. The tests read the page and the storage directly, so the
 * storage key, the element's id and the stored shape are repeated here and have to change together
 * with the code that writes them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { applyRememberedTheme, applyTheme } from "./applyTheme";
import { THEMES, type ThemeVars } from "./themes";

const STORED = "velmoria-next-theme";
const pageStyle = () => document.getElementById("velmoria-theme")?.textContent ?? "";
const remember = (name: string, theme: Partial<ThemeVars>) =>
  localStorage.setItem(STORED, JSON.stringify({ name, theme }));

// The document and its storage are shared by the tests, so a style or theme left by one would
// decide the next.
beforeEach(() => {
  localStorage.clear();
  document.head.replaceChildren();
});

test("the last theme wins, in one style element, and is remembered", () => {
  applyTheme("midnight");
  applyTheme("deep-sea");
  expect(document.querySelectorAll("style")).toHaveLength(1);
  expect(pageStyle()).toContain(`--vm-bg:${THEMES["deep-sea"].bg};`);
  expect(document.documentElement.getAttribute("data-theme")).toBe("deep-sea");
  expect(JSON.parse(localStorage.getItem(STORED) ?? "")).toEqual({ name: "deep-sea", theme: THEMES["deep-sea"] });
});

test("a remembered preset is painted as it is today, a custom theme as it was stored", () => {
  // This background differs from the preset's own, so the painted colour tells which of the two
  // was used.
  remember("midnight", { bg: "#ffffff" });
  applyRememberedTheme();
  expect(pageStyle()).toContain(`--vm-bg:${THEMES.midnight.bg};`);

  remember("custom", { ...THEMES.midnight, bg: "#123456" });
  applyRememberedTheme();
  expect(pageStyle()).toContain("--vm-bg:#123456;");
});

test.each([null, "no JSON", '{"name":"custom"}', '{"name":"custom","theme":{"bg":""}}'])(
  "without a usable memory (%s) the default is painted",
  (stored) => {
    if (stored !== null) localStorage.setItem(STORED, stored);
    applyRememberedTheme();
    expect(document.documentElement.getAttribute("data-theme")).toBe("glass-keycap");
    expect(pageStyle()).toContain("--vm-bg:#0b0d12;");
  },
);

test("a full storage doesn't keep the theme from the page", () => {
  // The spy sits on the prototype, from which localStorage inherits the method.
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  applyTheme("neon-arcade");
  expect(pageStyle()).toContain(`--vm-bg:${THEMES["neon-arcade"].bg};`);
});
