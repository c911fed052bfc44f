/*
 * Provides the router, but lets a screen finish its farewell before the next one replaces it. The
 * routes hook gives the entry that was asked for, and `useShownEntry` decides whether that or the
 * former one is on screen. Trail, route and background follow the entry on screen, while `latest`
 * already tells the one asked for.
 */
import { type ReactNode, useCallback, useEffect, useEffectEvent, useMemo, useState } from "react";
import { isWeb } from "../../ui/metrics/platform";
import { type Router, RouterContext } from "../Router";
import { addressOf } from "../routes/addressOf";
import type { Entry } from "../routes/Route";
import { type Farewell, FarewellContext } from "../useBeforeLeaving";
import { backgroundOf, follow } from "./trail";
import { usePageRoutes } from "./usePageRoutes";
import { useShowAgain } from "./useShowAgain";
import { useStackRoutes } from "./useStackRoutes";

/**
 * Entries are compared by depth and address, so a new object for the same place holds nothing up.
 */
const isSame = (one: Entry, other: Entry) =>
  one.depth === other.depth && addressOf(one.route) === addressOf(other.route);

/** The entry that is on screen: the one before `next` for as long as its screen has something to finish. */
const useShownEntry = (next: Entry) => {
  const [shown, setShown] = useState(next);
  const [farewell, setFarewell] = useState<Farewell>();
  const isHeld = farewell !== undefined && !isSame(shown, next);
  // Without a farewell the shown entry keeps up during drawing, so that the next change has the
  // right one to hold on to.
  if (!isHeld && shown !== next) setShown(next);

  // Reads the newest `next` when the farewell ends. If the user moves on meanwhile, the farewell
  // isn't started again and the last request wins.
  const letGo = useEffectEvent(() => setShown(next));
  useEffect(() => {
    if (!isHeld) return;
    let isLeaving = true;
    const leave = () => isLeaving && letGo();
    // A farewell that fails lets go as well, or the screen would be stuck.
    farewell().then(leave, leave);
    return () => {
      isLeaving = false;
    };
  }, [isHeld, farewell]);

  // The farewell is itself a function, and a state setter would call it as an updater. Wrapping it
  // stores it instead.
  const register = useCallback((given: Farewell | undefined) => setFarewell(() => given), []);
  return { entry: isHeld ? shown : next, register };
};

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
