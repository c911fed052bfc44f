import type { AnchorRect } from "../../../ui/overlays/anchor";
import type { VideoSize } from "../../../ui/overVideo/useVideoSize";

/** The distance kept from the picture's edges, and from the button below. */
const EDGE = 12;
/** Where a panel opens that has no button on screen. */
const CORNER = { right: 24, bottom: 120 };

/** Puts a panel above its button, inside the picture. */
export const placePanel = (
  { width, height }: Pick<VideoSize, "width" | "height">,
  key: AnchorRect | null,
  wished: { width: number; tallest?: number },
) => {
  const panel = Math.min(wished.width, width - 2 * EDGE);
  const middle = key ? key.left + key.width / 2 : width - CORNER.right - panel / 2;
  const bottom = key ? height - key.top + EDGE : CORNER.bottom;
  return {
    left: Math.max(EDGE, Math.min(middle - panel / 2, width - panel - EDGE)),
    bottom,
    width: panel,
    maxHeight: Math.min(height - bottom - EDGE, wished.tallest ?? Number.POSITIVE_INFINITY),
  };
};
