/*
 * Checks the glass styles for still and live panels in a page, and for a television build, where
 * the same calls have to give a nearly solid fill.
 */
import { expect, test, vi } from "vitest";
import { glass } from "./glass";

test("still glass is lifted and shines, live glass blurs what lies behind", () => {
  // The variable's name keeps the requested 45, while its fallback is lifted from 0.45 to 0.55.
  expect(glass(0.45, 26, { shadow: "0 2px 4px #000" })).toMatchObject({
    backgroundColor: "var(--vm-tint-45, rgba(16,19,26,0.55))",
    boxShadow: "0 2px 4px #000, inset 0 1px 0 var(--vm-glass-edge, rgba(255,255,255,0.12))",
  });
  const live = glass(0.45, 26, { live: true });
  expect(live).toMatchObject({
    backgroundColor: "var(--vm-glass-45, rgba(16,19,26,0.45))",
    backdropFilter: "var(--vm-live-glass, blur(calc(26px * var(--vm-blur-k, 1))) saturate(var(--vm-saturate, 1.2)))",
  });
  expect(live).not.toHaveProperty("boxShadow");
});

test("televisions draw no blur and no sheen, so their glass is nearly solid", () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  // The fill is max(0.45, 0.85), so 0.85; the 0.9 below is already above that floor and stays.
  expect(glass(0.45, 26, { live: true })).toEqual({
    borderWidth: 1,
    borderColor: "var(--vm-line, rgba(255,255,255,0.14))",
    backgroundColor: "rgba(16,19,26,0.85)",
  });
  expect(glass(0.9, 26, { shadow: "0 2px 4px #000" })).toMatchObject({
    backgroundColor: "rgba(16,19,26,0.9)",
    boxShadow: "0 2px 4px #000",
  });
});
