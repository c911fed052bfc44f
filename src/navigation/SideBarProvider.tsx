/*
 * Tells the layout below how much width the side bar takes, or 0 where there is none. It needs the
 * session, the settings and the router above it.
 */
import type { ReactNode } from "react";
import { useSession } from "../source/hooks/useSession";
import { useSettings } from "../source/SettingsProvider";
import { onTV } from "../ui/metrics/platform";
import { SideBarWidthContext } from "../ui/metrics/sideBarWidth";
import { TV_SIDE_BAR } from "../ui/metrics/tvMetrics";
import { useTvSafeArea } from "../ui/metrics/useLayout";
import { useRouter } from "./Router";
import type { RouteName } from "./routes/Route";

/** Routes that fill the whole screen, or that come before there is anything to go to. */
export const SIDE_BAR_HIDDEN_ROUTES: readonly RouteName[] = [
  "login",
  "profiles",
  "add-profile",
  "profile-sign-in",
  "play",
  "play-file",
  "watch-live",
  "game",
  "read",
  "now-playing",
];

export const SideBarProvider = ({ children }: { children: ReactNode }) => {
  const safeArea = useTvSafeArea();
  const signedIn = useSession() !== null;
  // Settings that aren't known yet give false here, so the width stays 0 until they have arrived.
  const chosen = useSettings()?.tvNav === "side";
  const { route } = useRouter();
  const shown = onTV() && signedIn && chosen && !SIDE_BAR_HIDDEN_ROUTES.includes(route.name);
  // The keys begin after the safe area, so both add up: an x of 40 gives 40 plus the width of the
  // keys.
  return <SideBarWidthContext value={shown ? safeArea.x + TV_SIDE_BAR.keys : 0}>{children}</SideBarWidthContext>;
};
