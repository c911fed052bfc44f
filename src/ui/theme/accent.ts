import { channels, isHex, mix, mixUntil, rgba } from "./color";

export type Accent = {
  name: string;
  color: string;
  /** The wall under lit buttons. */
  deep: string;
  glow: (alpha: number) => string;
};

const CYAN = "#00d2ff";

/** Below this, the dark text on an accent-coloured button can't be read. */
const LEAST_LUMINANCE = 0.3;

export const makeAccent = (name: string, color: string, deep = mix(color, 0, 0.5)): Accent => ({
  name,
  color,
  deep,
  glow: (alpha) => rgba(channels(color), alpha),
});

/** Makes an accent of any colour that a user picks, lightened until text can stand on it. */
export const accentFrom = (hex: string | undefined, name = "custom"): Accent =>
  makeAccent(
    name,
    mixUntil(isHex(hex) ? hex : CYAN, 255, (luminance) => luminance >= LEAST_LUMINANCE),
  );
