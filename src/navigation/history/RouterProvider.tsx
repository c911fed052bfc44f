import { type ReactNode, useMemo, useState } from "react";
import { isWeb } from "../../ui/metrics/platform";
import { type Router, RouterContext } from "../Router";
import { FarewellContext } from "../useBeforeLeaving";
import { backgroundOf, follow } from "./trail";
import { usePageRoutes } from "./usePageRoutes";
import { useShowAgain } from "./useShowAgain";
import { useShownEntry } from "./useShownEntry";
import { useStackRoutes } from "./useStackRoutes";

const useRoutes = isWeb ? usePageRoutes : useStackRoutes;

export const RouterProvider = ({ children }: { children: ReactNode }) => {
  const { entry: next, latest, navigate: go, back } = useRoutes();
  const { entry, register } = useShownEntry(next);
  const [trail, setTrail] = useState(() => follow([], entry));
  if (trail.at(-1) !== entry) setTrail(follow(trail, entry));
  const { route } = entry;
  const navigate = useShowAgain(latest, go);
  const { route: background, depth } = backgroundOf(trail);

  const router = useMemo<Router>(
    () => ({ route, background, depth, latest, navigate, back }),
    [route, background, depth, latest, navigate, back],
  );
  return (
    <RouterContext value={router}>
      <FarewellContext value={register}>{children}</FarewellContext>
    </RouterContext>
  );
};
