import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";
import type { ScrollView } from "react-native";
import { onShownAgain } from "../useShowAgain";

/** A page that comes to show something else begins at its top again, as does one that is asked for while it is shown. */
export const useTopOfView = (scroller: RefObject<ScrollView | null>, view?: string) => {
  const shown = useRef(view);
  useLayoutEffect(() => {
    if (shown.current === view) return;
    shown.current = view;
    scroller.current?.scrollTo({ y: 0, animated: false });
  }, [scroller, view]);
  useEffect(() => onShownAgain(() => scroller.current?.scrollTo({ y: 0, animated: false })), [scroller]);
};
