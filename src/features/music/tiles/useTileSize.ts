import { useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";

/** The width of the music's cards in a row. */
export const useTileSize = () => {
  const { phone } = useLayout();
  return useRowCardWidth("poster", phone ? 150 : 190);
};
