/*
 * Hands everything below it the current route, the route behind it and the functions that move
 * between routes. The routes hook yields an entry, the trail is brought up to date with it during
 * drawing, and the background and its depth are read off that trail.
 */
import { type ReactNode, useMemo, useState } from "react";
import { isWeb } from "../ui/metrics/platform";
import { type Router, RouterContext } from "./Router";
import { backgroundOf, follow } from "./routes/trail";
import { usePageRoutes } from "./usePageRoutes";
import { useShowAgain } from "./useShowAgain";
import { useStackRoutes } from "./useStackRoutes";

/**
 * Chosen once as the module loads, so every drawing calls the same hook.
 */
const useRoutes = isWeb ? usePageRoutes : useStackRoutes;

export const RouterProvider = ({ children }: { children: ReactNode }) => {
  const { entry, navigate: go, back } = useRoutes();
  const [trail, setTrail] = useState(() => follow([], entry));
  if (trail.at(-1) !== entry) setTrail(follow(trail, entry));
  const { route } = entry;
  const navigate = useShowAgain(route, go);
  const { route: background, depth } = backgroundOf(trail);

  const router = useMemo<Router>(
    () => ({ route, background, depth, navigate, back }),
    [route, background, depth, navigate, back],
  );
  return <RouterContext value={router}>{children}</RouterContext>;
};
