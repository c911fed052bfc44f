import { useLayout } from "../../../ui/metrics/useLayout";

/** On a phone, a cover's title and buttons take this much below it, the bars included. */
const BELOW_COVER = 450;

/** The side of a large cover beside a page's title, or above it on phones. */
export const useCoverSize = () => {
  const { stacked, tv, low, width, height, gutter } = useLayout();
  if (stacked) return Math.min(width - 2 * gutter, Math.max(160, height - BELOW_COVER));
  if (low) return 160;
  return tv ? 200 : Math.min(300, Math.round(0.28 * width));
};
