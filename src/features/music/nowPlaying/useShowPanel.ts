import { type RefObject, useEffect, useEffectEvent, useReducer, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";

/** The page has its final heights by then. */
const SETTLED_MS = 250;
const ABOVE = 12;

/** On phones the panel stands below the player: what somebody asks for in it is scrolled into view. */
export const useShowPanel = (page: RefObject<ScrollView | null>, { below, tab }: { below: boolean; tab?: string }) => {
  const reducedMotion = useReducedMotion();
  const column = useRef(0);
  const panel = useRef(0);
  const [presses, show] = useReducer((count: number) => count + 1, 0);
  const scroll = useEffectEvent(() => {
    if (below) page.current?.scrollTo({ y: column.current + panel.current - ABOVE, animated: !reducedMotion });
  });
  useEffect(() => {
    if (tab === undefined && presses === 0) return;
    const timer = setTimeout(() => scroll(), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [tab, presses]);

  const noteTop =
    (place: RefObject<number>) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      place.current = nativeEvent.layout.y;
    };
  return { show, onColumnLayout: noteTop(column), onPanelLayout: noteTop(panel) };
};
