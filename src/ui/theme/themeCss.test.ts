/*
 * Checks the style sheet made from a theme by reading single properties out of its text. The sheet
 * is split at its media query, so each lookup gives two values: the one at the root, then the one
 * for reduced transparency.
 */
import { expect, test } from "vitest";
import { themeCss } from "./themeCss";
import { THEMES, themeFromCustom } from "./themes";

const AT_MEDIA = "@media (prefers-reduced-transparency: reduce)";

/** What a property reads at the root, and where less transparency is wanted. */
const declared = (css: string, property: string) =>
  css.split(AT_MEDIA).map((part) => new RegExp(`[{;]${property}:([^;]*);`).exec(part)?.[1]);

test("glass keeps its opacity over a blur, and is more solid without one", () => {
  const css = themeCss(THEMES["glass-keycap"]);
  expect(declared(css, "--vm-glass-45")).toEqual(["rgba(16,19,26,0.450)", "rgba(16,19,26,0.550)"]);
  expect(declared(css, "--vm-tint-45")[0]).toBe("rgba(16,19,26,0.550)");
  expect(declared(css, "--vm-tint-90")[0]).toBe("rgba(16,19,26,1.000)");
  // With live blur the root leaves this property out, so that the filter in a panel's own fallback
  // applies.
  expect(declared(css, "--vm-live-glass")).toEqual([undefined, "none"]);
  expect(css).toContain("body{background:#0b0d12;}");
});

test("a theme without live blur has solid glass everywhere", () => {
  const css = themeCss(THEMES.midnight);
  expect(declared(css, "--vm-live-glass")[0]).toBe("none");
  expect(declared(css, "--vm-scrim-fill")[0]).toBe("rgba(3,4,6,0.7)");
  // Step 0 stays clear, steps 1 and 43 rest on the floor of 0.820 that glassMin and the lift make,
  // and 44 has risen above it.
  const steps = [0, 1, 43, 44, 100].map((step) => declared(css, `--vm-glass-${step}`)[0]);
  expect(steps).toEqual(["0.000", "0.820", "0.820", "0.836", "1.000"].map((alpha) => `rgba(12,13,17,${alpha})`));
});

test.each(Object.entries(THEMES))("%s reaches the page as it is", (_, theme) => {
  const css = themeCss(theme);
  // A preset value with a sign that themeCss refuses would be replaced by the default theme's, and
  // fail here.
  expect(declared(css, "--vm-key-fill")[0]).toBe(theme.keyFill);
  expect(declared(css, "--vm-veil")[0]).toBe(theme.veil);
  expect(declared(css, "--vm-blur-k")[0]).toBe(String(theme.blurK));
});

test("a stored text can't bring rules of its own into the page", () => {
  const rule = "red}body{background:url(//elsewhere.example/seen)}";
  const custom = themeFromCustom({ bg: rule, wallK: rule as unknown as number, aurora: 0.5 });
  // The edge is added after themeFromCustom, so it is up to themeCss to refuse it. The default
  // theme has no edge to put in its place, and the property is left out.
  const css = themeCss({ ...custom, glassEdge: "red;--vm-bg:red" });
  expect(css).not.toContain("elsewhere");
  expect(declared(css, "--vm-bg")[0]).toBe("#0b0d12");
  expect(declared(css, "--vm-wall-k")[0]).toBe("1");
  expect(declared(css, "--vm-aurora")[0]).toBe("0.5");
  expect(declared(css, "--vm-glass-edge")[0]).toBeUndefined();
});
