import { useMemo } from "react";
import { type KeptScroll, SCROLLED } from "./keptScroll";
import { useVisit } from "./visitContext";

/** Lets a page begin where the user left it. */
export const useKeptScroll = (): KeptScroll => {
  const kept = useVisit()?.kept;
  return useMemo(() => {
    if (!kept) return {};
    return {
      scrollProps: { contentOffset: { x: 0, y: Number(kept.get(SCROLLED) ?? 0) } },
      scrolledTo: (y) => void kept.set(SCROLLED, y),
    };
  }, [kept]);
};
