import { useLayout } from "../../ui/metrics/useLayout";

/** The side of a large cover beside a page's title, or above it on phones. */
export const useCoverSize = () => {
  const { phone, tv, width, gutter } = useLayout();
  if (phone) return width - 2 * gutter;
  return tv ? 200 : 300;
};
