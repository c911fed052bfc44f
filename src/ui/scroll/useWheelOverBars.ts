import { type RefObject, useEffect } from "react";
import type { ScrollView } from "react-native";
import { scrollByWheel } from "./scrollByWheel";

/** Lets the wheel scroll a page while the pointer rests on a bar beside it, as it does after a press there. */
export const useWheelOverBars = (scroller: RefObject<ScrollView | null>) => {
  useEffect(() => {
    const element: HTMLElement | undefined = scroller.current?.getScrollableNode();
    const frame = element?.parentElement;
    if (!element || !frame) return;
    const onWheel = (event: WheelEvent) => {
      // With Ctrl it zooms.
      if (event.defaultPrevented || event.ctrlKey || element.contains(event.target as Node)) return;
      scrollByWheel(element, event);
    };
    frame.addEventListener("wheel", onWheel, { passive: true });
    return () => frame.removeEventListener("wheel", onWheel);
  }, [scroller]);
};
