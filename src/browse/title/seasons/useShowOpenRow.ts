import { type RefObject, useEffect, useRef } from "react";
import type { View } from "react-native";
import { requestFocus } from "../../../ui/focus/requestFocus";
import { useMovedOn } from "../../../ui/focus/useMovedOn";
import { isTizenBuild, isWeb } from "../../../ui/metrics/platform";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";
import type { TapNode } from "../../../ui/press/types";

/** Only what stands in a browser's page can do that. */
type PageNode = { scrollIntoView?: (options: { block: "center"; behavior: "smooth" | "auto" }) => void };

/** The page has drawn its pictures and panels by then. */
const SETTLED_MS = 250;

/**
 * Scrolls the page to the row that is open, the first time there is one. On Tizen televisions the focus goes along, from
 * one Play key to the other: left at the top of the page, it couldn't be seen. A user who has moved on stays there.
 */
export const useShowOpenRow = (isOpen: boolean, hasShown: RefObject<boolean>) => {
  const row = useRef<View>(null);
  const main = useRef<TapNode>(null);
  const play = useRef<TapNode>(null);
  const movedOn = useMovedOn();
  const reducedMotion = useReducedMotion();

  useEffect(() => {
    if (!isWeb || !isOpen || hasShown.current) return;
    const timer = setTimeout(() => {
      hasShown.current = true;
      const tv = isTizenBuild();
      if (tv && movedOn.current) return;
      const control = play.current ?? main.current;
      if (tv && control) requestFocus(control);
      const node = (tv ? main.current : row.current) as PageNode | null;
      node?.scrollIntoView?.({ block: "center", behavior: reducedMotion ? "auto" : "smooth" });
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [isOpen, hasShown, movedOn, reducedMotion]);

  return { row, main, play };
};
