import { type RefObject, useLayoutEffect, useRef } from "react";
import type { ScrollView } from "react-native";

/** A page that comes to show something else begins at its top again. */
export const useTopOfView = (scroller: RefObject<ScrollView | null>, view?: string) => {
  const shown = useRef(view);
  useLayoutEffect(() => {
    if (shown.current === view) return;
    shown.current = view;
    scroller.current?.scrollTo({ y: 0, animated: false });
  }, [scroller, view]);
};
