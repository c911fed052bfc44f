import { useCallback } from "react";
import { useReducedMotion } from "../motion/useReducedMotion";

type Block = "start" | "center" | "nearest";
type PageNode = { scrollIntoView?: (options: { block: Block; behavior: "auto" | "smooth" }) => void };

/** Brings something into view, gently unless the user wants no motion. Only what stands in a browser's page can do that. */
export const useScrollTo = () => {
  const still = useReducedMotion();
  return useCallback(
    (node: unknown, block: Block) =>
      (node as PageNode | null)?.scrollIntoView?.({ block, behavior: still ? "auto" : "smooth" }),
    [still],
  );
};
