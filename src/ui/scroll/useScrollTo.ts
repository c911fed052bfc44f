import { useCallback } from "react";
import { useReducedMotion } from "../motion/useReducedMotion";

type PageNode = { scrollIntoView?: (options: ScrollIntoViewOptions) => void };

/** Brings something into view, gently unless the user wants no motion. Only what stands in a browser's page can do that. */
export const useScrollTo = () => {
  const still = useReducedMotion();
  return useCallback(
    (node: unknown, block: ScrollLogicalPosition) =>
      (node as PageNode | null)?.scrollIntoView?.({ block, behavior: still ? "auto" : "smooth" }),
    [still],
  );
};
