import { clamp } from "../../../lib/clamp";

type PageSize = { tv: boolean; width: number; height: number };

const HERO = { top: 150, least: 430, most: 640, below: 56 };
/** A television has no Back key above the panel. */
const TV_HERO = { top: 84, least: 0, most: 640, below: 26 };

/** Where the panel with a title's keys stands: over the art, and as low as the window shows without scrolling. */
export const heroArea = ({ tv, width, height }: PageSize) => {
  const { top, least, most, below } = tv ? TV_HERO : HERO;
  return {
    top,
    minHeight: top + clamp(height - top - below, least, most),
    panelWidth: Math.min(640, Math.round(width * 0.48)),
  };
};
