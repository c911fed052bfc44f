import { clamp } from "../../lib/clamp";
import type { AnchorRect } from "../../ui/overlays/anchor";

const EDGE = 12;
const LEAST_WIDTH = 340;
const GREATEST_WIDTH = 420;

type Size = { width: number; height: number };

export const previewWidth = (card: AnchorRect) => clamp(card.width * 1.5, LEAST_WIDTH, GREATEST_WIDTH);

/** Centres a preview on its card, inside the window; in one too small for it the upper left corner shows. */
export const placePreview = (card: AnchorRect, preview: Size, window: Size) => ({
  left: Math.max(EDGE, Math.min(card.left + card.width / 2 - preview.width / 2, window.width - preview.width - EDGE)),
  top: Math.max(EDGE, Math.min(card.top + card.height / 2 - preview.height / 2, window.height - preview.height - EDGE)),
});

export const isOutside = ({ left, top, width, height }: AnchorRect, window: Size) =>
  width <= 0 || left + width <= 0 || top + height <= 0 || left >= window.width || top >= window.height;
