/*
 * Turns a theme's name, or a user's own settings, into the values that a page is styled with.
 * `themeVars` chooses the way: the name "custom" goes to `themeFromCustom`, a name in `THEMES` to
 * its fixed entry, and anything else to the default entry. Custom colours are darkened first, and
 * the panels, key faces and veil are then worked out from the dark ones. Nothing is remembered
 * between calls.
 */
import { clamp } from "../../lib/clamp";
import type { CustomTheme } from "../../source/contract/settings";
import { type Channels, channels, isHex, mixUntil, rgba } from "./color";

/** What one web theme sets. */
export type ThemeVars = {
  bg: string;
  /** Red, green and blue of glass panels, joined by commas. */
  glassRgb: string;
  /** A panel that asks for an opacity gets it times this, and at least `glassMin`. */
  glassK: number;
  glassMin: number;
  blurK: number;
  saturate: number;
  line: string;
  lineStrong: string;
  keyBg: string;
  keyFill: string;
  wallK: number;
  /** How strongly page art glows through the backdrop. */
  aurora: number;
  veil: string;
  liveBlur?: boolean;
  /** Opacity added where no blur keeps text readable. */
  glassLift?: number;
  glassEdge?: string;
  glassSheen?: string;
};

export const DEFAULT_GLASS_LIFT = 0.1;

export const DEFAULT_THEME = "glass-keycap";

/**
 * `satisfies` checks each entry against `ThemeVars` and still keeps the exact keys, from which
 * `ThemeName` is made. A plain type annotation would widen them to `string`.
 */
export const THEMES = {
  "glass-keycap": {
    bg: "#0b0d12",
    glassRgb: "16,19,26",
    glassK: 1,
    glassMin: 0,
    blurK: 1,
    saturate: 1.2,
    line: "rgba(255,255,255,0.14)",
    lineStrong: "rgba(255,255,255,0.2)",
    keyBg: "rgba(22,26,34,0.52)",
    keyFill: "linear-gradient(180deg, rgba(255,255,255,0.16), rgba(255,255,255,0.06))",
    wallK: 1,
    aurora: 0.7,
    veil: "rgba(11,13,18,0.6)",
  },
  midnight: {
    bg: "#030406",
    glassRgb: "12,13,17",
    glassK: 1.9,
    glassMin: 0.82,
    blurK: 0.35,
    saturate: 1,
    line: "rgba(255,255,255,0.08)",
    lineStrong: "rgba(255,255,255,0.13)",
    keyBg: "rgba(20,22,28,0.96)",
    keyFill: "linear-gradient(180deg, rgba(255,255,255,0.05), rgba(255,255,255,0.01))",
    wallK: 0.45,
    aurora: 0.22,
    veil: "rgba(3,4,6,0.78)",
    liveBlur: false,
    glassLift: 0,
    glassEdge: "rgba(255,255,255,0)",
    glassSheen: "rgba(255,255,255,0)",
  },
  "pure-glass": {
    bg: "#121722",
    glassRgb: "42,50,66",
    glassK: 1,
    glassMin: 0,
    blurK: 1.8,
    saturate: 1.7,
    line: "rgba(255,255,255,0.28)",
    lineStrong: "rgba(255,255,255,0.36)",
    keyBg: "rgba(34,41,55,0.6)",
    keyFill: "linear-gradient(180deg, rgba(255,255,255,0.2), rgba(255,255,255,0.06))",
    wallK: 0.3,
    aurora: 0.75,
    veil: "rgba(18,23,34,0.55)",
    glassEdge: "rgba(255,255,255,0.2)",
    glassSheen: "rgba(255,255,255,0.1)",
  },
  "neon-arcade": {
    bg: "#0a0414",
    glassRgb: "34,14,56",
    glassK: 1.1,
    glassMin: 0,
    blurK: 1,
    saturate: 1.6,
    line: "rgba(200,140,255,0.24)",
    lineStrong: "rgba(210,160,255,0.34)",
    keyBg: "rgba(60,24,96,0.6)",
    keyFill: "linear-gradient(180deg, rgba(220,170,255,0.2), rgba(120,60,200,0.06))",
    wallK: 0.85,
    aurora: 0.8,
    veil: "rgba(10,4,20,0.35)",
  },
  "living-room": {
    bg: "#140d08",
    glassRgb: "44,29,20",
    glassK: 1.3,
    glassMin: 0,
    blurK: 0.8,
    saturate: 1.1,
    line: "rgba(255,220,180,0.14)",
    lineStrong: "rgba(255,225,190,0.22)",
    keyBg: "rgba(70,46,32,0.7)",
    keyFill: "linear-gradient(180deg, rgba(255,230,200,0.14), rgba(255,210,170,0.04))",
    wallK: 0.8,
    aurora: 0.6,
    veil: "rgba(20,13,8,0.5)",
  },
  "projection-booth": {
    bg: "#080404",
    glassRgb: "30,10,12",
    glassK: 1.6,
    glassMin: 0.7,
    blurK: 0.5,
    saturate: 1,
    line: "rgba(255,90,90,0.14)",
    lineStrong: "rgba(255,110,110,0.22)",
    keyBg: "rgba(48,14,16,0.9)",
    keyFill: "linear-gradient(180deg, rgba(255,120,120,0.1), rgba(255,60,60,0.02))",
    wallK: 0.7,
    aurora: 0.3,
    veil: "rgba(8,4,4,0.7)",
  },
  "deep-sea": {
    bg: "#03111a",
    glassRgb: "8,36,52",
    glassK: 1,
    glassMin: 0,
    blurK: 1.25,
    saturate: 1.35,
    line: "rgba(120,220,255,0.18)",
    lineStrong: "rgba(140,230,255,0.26)",
    keyBg: "rgba(10,52,72,0.6)",
    keyFill: "linear-gradient(180deg, rgba(160,235,255,0.16), rgba(60,160,200,0.05))",
    wallK: 0.9,
    aurora: 0.75,
    veil: "rgba(3,17,26,0.4)",
  },
} satisfies Record<string, ThemeVars>;

type ThemeName = keyof typeof THEMES;

/**
 * Looks at own keys alone, so a text such as "toString", which `in` would find on the prototype,
 * is no theme name.
 */
export const isThemeName = (name: unknown): name is ThemeName =>
  typeof name === "string" && Object.hasOwn(THEMES, name);

/**
 * Fills in what a custom theme leaves out. `glass` is also what `channelsOrGlass` falls back to,
 * so it has to stay a valid "#rrggbb"; its channels are 16, 19 and 26, the same as in
 * "glass-keycap".
 */
export const DEFAULT_CUSTOM_THEME: Required<CustomTheme> = {
  bg: "#0b0d12",
  glass: "#10131a",
  glassK: 1,
  blurK: 1,
  wallK: 1,
  line: 0.14,
  aurora: 0.7,
};

const WHITE: Channels = [255, 255, 255];

/** The colour's channels, or the default glass colour's where the text is no "#rrggbb". */
export const channelsOrGlass = (text: string) => channels(isHex(text) ? text : DEFAULT_CUSTOM_THEME.glass);

/** Above this, the app's light text can't be read. */
const MOST_LUMINANCE = 0.05;

/**
 * Text that is no hex colour comes back unchanged. As `bg` it reaches the theme as it was written,
 * while the veil, which needs channels, takes the default glass colour instead.
 */
const darkened = (text: string) => (isHex(text) ? mixUntil(text, 0, (luminance) => luminance <= MOST_LUMINANCE) : text);

export const themeFromCustom = (custom?: CustomTheme): ThemeVars => {
  // Later fields win, so the user's settings replace the defaults one by one. A missing `custom`
  // spreads to nothing and leaves them all in place.
  const { glassK, blurK, wallK, line, aurora, ...wanted } = { ...DEFAULT_CUSTOM_THEME, ...custom };
  // Comes before anything is derived, so that no panel, key face or veil is built from a colour
  // too bright for the text.
  const [bg, glass] = [darkened(wanted.bg), darkened(wanted.glass)];
  const [red, green, blue] = channelsOrGlass(glass);
  // Keeps the line visible but faint, whatever was asked for. The strong line lies 0.07 above it:
  // 0.14 leads to 0.21, and the highest value, 0.5, to 0.57.
  const hairline = clamp(line, 0.02, 0.5);
  // Keys stand out by being a little lighter than the panel: 16, 19, 26 becomes 24, 27, 36. The
  // limit of 255 keeps each a valid channel.
  const keyFace: Channels = [Math.min(255, red + 8), Math.min(255, green + 8), Math.min(255, blue + 10)];
  // Opacities are derived from the factors. Keys get 0.52 at a `glassK` of 1 and stop at 0.96, and
  // from 1.6 on panels are at least 0.7 opaque. The veil thins as the aurora grows, from 0.85 at 0
  // to 0.30 at 1, so that more of the glow comes through.
  return {
    bg,
    glassRgb: [red, green, blue].join(","),
    glassK,
    glassMin: glassK >= 1.6 ? 0.7 : 0,
    blurK,
    saturate: 1 + blurK * 0.25,
    line: rgba(WHITE, hairline.toFixed(2)),
    lineStrong: rgba(WHITE, Math.min(0.6, hairline + 0.07).toFixed(2)),
    keyBg: rgba(keyFace, Math.min(0.96, 0.52 * glassK).toFixed(2)),
    keyFill: "linear-gradient(180deg, rgba(255,255,255,0.16), rgba(255,255,255,0.05))",
    wallK,
    aurora,
    veil: rgba(channelsOrGlass(bg), (0.85 - aurora * 0.55).toFixed(2)),
  };
};

export const themeVars = (name?: string, custom?: CustomTheme): ThemeVars => {
  // Has to come before the lookup: "custom" is no key of `THEMES` and would end as the default
  // theme.
  if (name === "custom") return themeFromCustom(custom);
  return THEMES[isThemeName(name) ? name : DEFAULT_THEME];
};
