import { useEffect, useRef } from "react";
import type { View } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";

/** By then, the page has its height. */
const SETTLE_MS = 150;

/** Brings what a link names to the top of the view, at each visit. Only pages can. */
export const useScrollToLinked = (isLinked: boolean) => {
  const { route } = useRouter();
  const place = useRef<View>(null);
  const still = useReducedMotion();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit to the link counts
  useEffect(() => {
    if (!isLinked) return;
    const timer = setTimeout(() => {
      const element = place.current as { scrollIntoView?: (how: object) => void } | null;
      element?.scrollIntoView?.({ behavior: still ? "auto" : "smooth" });
    }, SETTLE_MS);
    return () => clearTimeout(timer);
  }, [isLinked, route, still]);
  return place;
};
