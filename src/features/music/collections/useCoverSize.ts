import { useLayout } from "../../../ui/metrics/useLayout";

/** The side of a large cover beside a page's title, or above it on phones. */
export const useCoverSize = () => {
  const { phone, tv, low, width, gutter } = useLayout();
  if (phone) return width - 2 * gutter;
  if (low) return 160;
  return tv ? 200 : 300;
};
