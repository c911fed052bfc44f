import { type RefObject, useEffect } from "react";
import type { ScrollView } from "react-native";
import { onTV } from "../metrics/platform";
import { focusedElement } from "../spatial/scope";

/** Lets Space, Page Down and End scroll a page from the moment it opens, unless something in it has the focus. */
export const useScrollKeys = (scroller: RefObject<ScrollView | null>) => {
  useEffect(() => {
    if (onTV() || focusedElement()) return;
    const element: HTMLElement | undefined = scroller.current?.getScrollableNode();
    element?.focus({ preventScroll: true });
  }, [scroller]);
};
