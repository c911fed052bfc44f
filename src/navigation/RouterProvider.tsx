import { type ReactNode, useMemo, useState } from "react";
import { isWeb } from "../ui/metrics/platform";
import { HOME } from "./Route";
import { type Router, RouterContext } from "./Router";
import { usePageRoutes } from "./usePageRoutes";
import { useStackRoutes } from "./useStackRoutes";

const useRoutes = isWeb ? usePageRoutes : useStackRoutes;

export const RouterProvider = ({ children }: { children: ReactNode }) => {
  const { route, navigate, back } = useRoutes();
  const [background, setBackground] = useState(route.name === "quick" ? HOME : route);
  if (route.name !== "quick" && route !== background) setBackground(route);

  // `navigate` and `back` see the route of their render, so they are as new as the route.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new pair on each render would redraw every screen
  const router = useMemo<Router>(() => ({ route, background, navigate, back }), [route, background]);
  return <RouterContext value={router}>{children}</RouterContext>;
};
