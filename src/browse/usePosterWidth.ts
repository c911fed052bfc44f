import { useLayout, useRowCardWidth } from "../ui/metrics/useLayout";
import { useTheme } from "../ui/theme/appearance";

/** The width of the posters in a row. */
export const usePosterWidth = () => {
  const { phone } = useLayout();
  const { density } = useTheme();
  return useRowCardWidth("poster", Math.round((phone ? 112 : 150) * density));
};
