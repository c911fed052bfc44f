import type { CardKind } from "../../ui/metrics/tvMetrics";
import { useLayout, useRowCardWidth } from "../../ui/metrics/useLayout";
import { useTheme } from "../../ui/theme/appearance";

/** The width of a row's cards. Televisions have their own; elsewhere it follows the user's density. */
export const useCardWidth = (shape: CardKind, onPhone: number, elsewhere: number) => {
  const { phone } = useLayout();
  const { density } = useTheme();
  return useRowCardWidth(shape, Math.round((phone ? onPhone : elsewhere) * density));
};

/** The width of the posters in a row. */
export const usePosterWidth = () => useCardWidth("poster", 112, 150);

export const useLandscapeWidth = () => useCardWidth("landscape", 220, 290);
