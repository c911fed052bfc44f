import { clamp } from "../../../../lib/clamp";

type PageSize = { tv: boolean; low: boolean; width: number; height: number };

const HERO = { top: 150, least: 430, most: 640, below: 56, share: 0.48 };
/** The panel spreads out where there is little room below it. */
const LOW_HERO = { top: 142, least: 0, most: 640, below: 16, share: 0.55 };
/** A television has no Back key above the panel. */
const TV_HERO = { top: 84, least: 0, most: 640, below: 26, share: 0.48 };

/** Where the panel with a title's buttons stands: over the art, and as low as the window shows without scrolling. */
export const heroArea = ({ tv, low, width, height }: PageSize) => {
  const { top, least, most, below, share } = tv ? TV_HERO : low ? LOW_HERO : HERO;
  return {
    top,
    minHeight: top + clamp(height - top - below, least, most),
    panelWidth: Math.min(640, Math.round(width * share)),
  };
};
