import { useLayout } from "../../../ui/metrics/useLayout";

/** The side of a large cover beside a page's title, or above it on phones. */
export const useCoverSize = () => {
  const { stacked, tv, low, width, gutter } = useLayout();
  if (stacked) return width - 2 * gutter;
  if (low) return 160;
  return tv ? 200 : Math.min(300, Math.round(0.28 * width));
};
