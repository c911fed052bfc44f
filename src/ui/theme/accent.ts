import { channels, isHex, luminance, mix, rgba } from "./color";

export type Accent = {
  name: string;
  color: string;
  /** The wall under lit keys. */
  deep: string;
  glow: (alpha: number) => string;
};

const CYAN = "#00d2ff";

/** Below this, the dark text on an accent-coloured key can't be read. */
const LEAST_LUMINANCE = 0.3;
const LIGHTENING_STEPS = 12;

export const makeAccent = (name: string, color: string, deep = mix(color, 0, 0.5)): Accent => ({
  name,
  color,
  deep,
  glow: (alpha) => rgba(channels(color), alpha),
});

/** Makes an accent of any colour that a user picks, lightened until text can stand on it. */
export const accentFrom = (hex: string | undefined, name = "custom"): Accent => {
  let color = isHex(hex) ? hex.toLowerCase() : CYAN;
  for (let step = 0; step < LIGHTENING_STEPS && luminance(color) < LEAST_LUMINANCE; step++) {
    color = mix(color, 255, 0.12);
  }
  return makeAccent(name, color);
};
