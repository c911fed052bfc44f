import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout, usePageLeft, useTvSafeArea } from "../../ui/metrics/useLayout";
import { TOP_BAR_HEIGHT } from "../topBar/TopBar";

/** Where a page without a hero begins: below the bar, where there is one. */
export const usePageTop = () => {
  const { phone, tv } = useLayout();
  const safeArea = useTvSafeArea();
  const { top } = useSafeArea();
  const hasSideBar = usePageLeft() > 0;
  if (phone) return 20 + top;
  if (!tv) return 110;
  return safeArea.y + (hasSideBar ? 8 : TOP_BAR_HEIGHT + 12);
};
