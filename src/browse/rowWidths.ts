/*
 * Gives the card widths for rows, by layout and density.
 */
import { useLayout, useRowCardWidth } from "../ui/metrics/useLayout";
import { useTheme } from "../ui/theme/appearance";

const useWidth = (shape: "poster" | "landscape", onPhone: number, elsewhere: number) => {
  const { phone } = useLayout();
  const { density } = useTheme();
  // Rounded after scaling: a phone's poster at density 1.25 asks for 112 × 1.25 = 140.
  return useRowCardWidth(shape, Math.round((phone ? onPhone : elsewhere) * density));
};

/** The width of the posters in a row. */
export const usePosterWidth = () => useWidth("poster", 112, 150);

export const useLandscapeWidth = () => useWidth("landscape", 220, 290);
