import { type RefObject, useEffect, useRef } from "react";
import type { View } from "react-native";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";

/** Only what stands in a browser's page can do that. */
type PageNode = { scrollIntoView?: (options: { block: "center"; behavior: "smooth" | "auto" }) => void };

/** The page has drawn its pictures and panels by then. */
const SETTLED_MS = 250;

/** Scrolls the page to the row that is open, the first time there is one. Answers the ref for that row. */
export const useShowOpenRow = (isOpen: boolean, hasShown: RefObject<boolean>) => {
  const row = useRef<View>(null);
  const reducedMotion = useReducedMotion();

  useEffect(() => {
    if (!isOpen || hasShown.current) return;
    const timer = setTimeout(() => {
      hasShown.current = true;
      const node = row.current as PageNode | null;
      node?.scrollIntoView?.({ block: "center", behavior: reducedMotion ? "auto" : "smooth" });
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [isOpen, hasShown, reducedMotion]);

  return row;
};
