import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout, usePageLeft, useTvMetrics } from "../../ui/metrics/useLayout";
import { TOP_BAR_HEIGHT } from "../topBar/TopBar";

/** Where a page without a hero begins: below the bar, where there is one. */
export const usePageTop = () => {
  const { phone, tv, tvUnit } = useLayout();
  const { safeArea } = useTvMetrics();
  const { top } = useSafeArea();
  const hasSideBar = usePageLeft() > 0;
  if (phone) return 20 + top;
  if (!tv) return 110;
  return safeArea.y + Math.round((hasSideBar ? 8 : TOP_BAR_HEIGHT + 12) * tvUnit);
};
