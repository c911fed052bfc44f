import { useSafeArea } from "../../ui/metrics/safeArea";

export const TAB_BAR_HEIGHT = 66;

/** A phone's tab bar floats this far above the window's edge, and never over the device's own home bar. */
export const useTabBarBottom = () => Math.max(14, useSafeArea().bottom);

/** What floats or ends above the tab bar keeps clear of it by this distance from the window's edge. */
export const useTabBarTop = () => useTabBarBottom() + TAB_BAR_HEIGHT;
