import { startTransition, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { BackHandler } from "react-native";
import { useSession } from "../../source/hooks/useSession";
import { closeTopLayer } from "../../ui/overlays/openLayers";
import type { Router } from "../Router";
import type { Entry } from "../routes/Route";
import { backLeavesStack, popRoute, pushRoute, type RouteStack, startOfStack } from "./routeStack";

/** Routes of an installed app, which has no address: a history in memory, and the device's Back key. */
export const useStackRoutes = () => {
  const [stack, setStack] = useState(startOfStack);
  /** Where the user is going, while the page before is still on screen. */
  const ahead = useRef(stack);
  const { latest, navigate, back } = useMemo<Pick<Router, "latest" | "navigate" | "back">>(() => {
    const move = (change: (stack: RouteStack) => RouteStack) => {
      ahead.current = change(ahead.current);
      startTransition(() => setStack(ahead.current));
    };
    return {
      latest: () => ahead.current.route,
      navigate: (next, options) => move((now) => pushRoute(now, next, options?.replace)),
      back: (fallback) => move((now) => popRoute(now, fallback)),
    };
  }, []);

  const pressBack = useEffectEvent(() => {
    // A layer that opened in the same moment as the app itself began to listen before this.
    if (closeTopLayer()) return true;
    if (backLeavesStack(stack)) return false;
    back();
    return true;
  });
  useEffect(() => {
    const added = BackHandler.addEventListener("hardwareBackPress", () => pressBack());
    return () => added.remove();
  }, []);

  const signedIn = useSession() !== null;
  const wasSignedIn = useRef(signedIn);
  const signOut = useEffectEvent(() => stack.route.name !== "login" && navigate({ name: "login" }, { replace: true }));
  useEffect(() => {
    if (wasSignedIn.current && !signedIn) signOut();
    wasSignedIn.current = signedIn;
  }, [signedIn]);

  const entry = useMemo<Entry>(() => ({ route: stack.route, depth: stack.behind.length }), [stack]);
  return { entry, latest, navigate, back };
};
