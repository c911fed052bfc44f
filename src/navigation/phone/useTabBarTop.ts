import { useSafeArea } from "../../ui/metrics/safeArea";
import { useRouter } from "../Router";
import type { RouteName } from "../routes/Route";

export const TAB_BAR_HEIGHT = 66;

/** A phone's tab bar floats this far above the window's edge, and never over the device's own home bar. */
export const useTabBarBottom = () => Math.max(14, useSafeArea().bottom);

/** What floats or ends above the tab bar keeps clear of it by this distance from the window's edge. */
export const useTabBarTop = () => useTabBarBottom() + TAB_BAR_HEIGHT;

/** Phones' pages that have the tab bar's room for themselves. */
const WITHOUT_TABS: readonly RouteName[] = ["title", "episode", "now-playing"];

/** How far from the window's edge a phone's banners float: above the tab bar, if there is one. */
export const useBannerBottom = () => {
  const { route } = useRouter();
  const tabBarTop = useTabBarTop();
  const tabBarBottom = useTabBarBottom();
  return WITHOUT_TABS.includes(route.name) ? tabBarBottom : tabBarTop + 12;
};
