/*
 * Works out how a key looks from its size, variant, state and accent. isLit makes the first
 * choice: a lit key takes its colours from the accent, and another one those of its variant.
 * keyShadow then needs a wall colour and a depth to build the layers of the box shadow.
 */
import { isWeb } from "../metrics/platform";
import { wall } from "../theme/styles";
import { type Accent, colors } from "../theme/tokens";

export type KeySize = "sm" | "md" | "lg" | "xl";
export type KeyVariant = "default" | "primary" | "danger" | "quiet";

export const keySizes = {
  sm: { height: 36, space: 12, label: 14, icon: 16, radius: 10, wall: 3 },
  md: { height: 46, space: 16, label: 15, icon: 19, radius: 12, wall: 4 },
  lg: { height: 52, space: 22, label: 17, icon: 20, radius: 13, wall: 5 },
  xl: { height: 64, space: 26, label: 18, icon: 26, radius: 16, wall: 6 },
};

type KeyColors = { face: string; border: string; ink: string; wall?: string };

/**
 * Leaves out primary, which isLit counts as lit even when it isn't selected, so keyColors never
 * looks it up here.
 */
const unlit: Record<Exclude<KeyVariant, "primary">, KeyColors> = {
  default: {
    face: isWeb ? "var(--vm-key-bg, rgba(22,26,34,0.52))" : "rgba(22,26,34,0.42)",
    border: colors.lineStrong,
    ink: colors.text,
    wall: "rgba(0,0,0,0.45)",
  },
  danger: {
    face: "rgba(229,72,77,0.18)",
    border: "rgba(229,72,77,0.5)",
    ink: colors.dangerText,
    wall: "rgba(90,10,14,0.7)",
  },
  quiet: { face: "transparent", border: "transparent", ink: colors.text },
};

/** A button is lit when it is the main one or the chosen one, whatever its variant. */
export const isLit = (variant: KeyVariant, selected: boolean): variant is "primary" =>
  variant === "primary" || selected;

/**
 * A selected danger key gives up its red for the accent, just like a primary one.
 */
export const keyColors = (variant: KeyVariant, selected: boolean, accent: Accent): KeyColors =>
  isLit(variant, selected)
    ? { face: accent.color, border: "transparent", ink: colors.onAccent, wall: accent.deep }
    : unlit[variant];

type Depth = { depth: number; wallColor?: string; lit: boolean; hovered: boolean; accent: Accent };

/** The button's wall straight below it, the light on its upper edge, and the glow of a lit one. */
export const keyShadow = ({ depth, wallColor, lit, hovered, accent }: Depth) => {
  // The quiet variant has no wall, and so gets no shadow at all.
  if (!wallColor) return "none";
  const layers = [`0 ${wall(depth)} 0 ${wallColor}`, `inset 0 1px 0 rgba(255,255,255,${lit ? 0.5 : 0.2})`];
  // Earlier shadows are painted over later ones, so the glow goes last and stays beneath the wall.
  if (lit) layers.push(hovered ? `0 0 26px ${accent.glow(0.45)}` : `0 0 18px ${accent.glow(0.25)}`);
  return layers.join(", ");
};
