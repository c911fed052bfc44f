import type { TextStyle } from "react-native";
import { hexToRgba } from "./color";
import { cssMask, type Stop } from "./scrims";
import { fonts } from "./tokens";
import { web } from "./web";

/** The gradient over a default button's face. */
export const keycapFill = "var(--vm-key-fill, linear-gradient(180deg, rgba(255,255,255,0.16), rgba(255,255,255,0.06)))";

/** The depth of a button's wall, which themes make deeper or flatter. */
export const wall = (px: number) => `calc(${px}px * var(--vm-wall-k, 1))`;

export const fadeMask = (stops: readonly Stop[]) => {
  const mask = cssMask(stops);
  return web({ maskImage: mask, WebkitMaskImage: mask });
};

/** For what a page tells by its looks alone, and screen readers have to hear. */
export const heardOnly: TextStyle = { position: "absolute", width: 1, height: 1, overflow: "hidden", opacity: 0 };

/** Text that glows like a digital display. */
export const ledText = (color: string, glowAlpha = 0.6): TextStyle => ({
  color,
  fontFamily: fonts.mono,
  fontWeight: "700",
  ...web({ textShadow: `0 0 12px ${hexToRgba(color, glowAlpha)}` }),
});
