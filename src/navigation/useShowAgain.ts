import { useEffect, useMemo, useRef } from "react";
import { createSignal } from "../lib/createSignal";
import type { Router } from "./Router";
import { addressOf } from "./routes/addressOf";
import type { Route } from "./routes/Route";

const shownAgain = createSignal<void>();

/** Hears when somebody asks for the page that is on screen. */
export const onShownAgain = shownAgain.listen;

/** Asking for the page on screen shows its top, and puts no second one into the history, to be left one by one. */
export const useShowAgain = (route: Route, navigate: Router["navigate"]) => {
  const latest = useRef(route);
  useEffect(() => {
    latest.current = route;
  }, [route]);
  return useMemo<Router["navigate"]>(
    () => (next, options) => {
      const isShown = addressOf(next) === addressOf(latest.current);
      latest.current = next;
      if (isShown && !options?.replace) shownAgain.tell();
      else navigate(next, options);
    },
    [navigate],
  );
};
