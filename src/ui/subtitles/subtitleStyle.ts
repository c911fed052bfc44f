/*
 * Turns loosely stored settings into a subtitle style in which no field is missing. Choices are
 * looked up in constant lists, and the style's types derive from the same lists, so a value added
 * to one is accepted by both. An unknown value falls back for its own field and leaves the others
 * alone.
 */
import { clamp } from "../../lib/clamp";
import type { Settings } from "../../source/contract/settings";

const SIZES = ["small", "medium", "large", "xlarge"] as const;
const FONTS = ["default", "sans", "serif", "mono"] as const;
const EDGES = ["none", "shadow", "outline", "raised"] as const;
const POSITIONS = ["low", "default", "raised"] as const;

export type SubtitleStyle = {
  size: (typeof SIZES)[number];
  color: string;
  font: (typeof FONTS)[number];
  edge: (typeof EDGES)[number];
  background: "none" | "box" | "glass";
  opacity: number;
  position: (typeof POSITIONS)[number];
};

/** The colours on offer. */
export const SUBTITLE_COLORS = [
  { value: "#ffffff", label: "White" },
  { value: "#ffe06a", label: "Yellow" },
  { value: "#86f4ff", label: "Cyan" },
  { value: "#9cffae", label: "Green" },
  { value: "#ff9ed2", label: "Pink" },
] as const;

/**
 * Follows the order of the list: another colour put first would become the default.
 */
const DEFAULT_COLOR = SUBTITLE_COLORS[0].value;
const DEFAULT_OPACITY = 0.6;

/** Older settings hold names that are no choice any more, and other clients may write what they like. */
const oneOf = <Value extends string>(values: readonly Value[], value: unknown): Value | undefined =>
  values.find((known) => known === value);

const colorFrom = (color: unknown) => {
  if (typeof color !== "string") return DEFAULT_COLOR;
  // Text with a leading # is taken as it stands; a name has to be the label in lower case, so
  // "yellow" gives #ffe06a and "Yellow" gives white.
  if (color.startsWith("#")) return color;
  return SUBTITLE_COLORS.find(({ label }) => label.toLowerCase() === color)?.value ?? DEFAULT_COLOR;
};

const backgroundFrom = (background: unknown) => {
  if (background === "solid") return "box";
  return oneOf(["box", "glass"], background) ?? "none";
};

/** How the user wants subtitles to look. */
export const subtitleStyleFrom = (settings: Partial<Settings> = {}): SubtitleStyle => {
  // The raw background is kept for the edge below, because backgroundFrom turns a missing value
  // and "none" into the same result.
  const { subtitleBackground: background, subtitleOpacity: opacity } = settings;
  return {
    size: oneOf(SIZES, settings.subtitleSize) ?? "medium",
    color: colorFrom(settings.subtitleColor),
    font: oneOf(FONTS, settings.subtitleFont) ?? "default",
    edge: oneOf(EDGES, settings.subtitleEdge) ?? (background === "none" ? "none" : "shadow"),
    background: backgroundFrom(background),
    opacity: Number.isFinite(opacity) ? clamp(opacity as number, 0.25, 1) : DEFAULT_OPACITY,
    position: oneOf(POSITIONS, settings.subtitlePosition) ?? "default",
  };
};
