import { useEffect, useRef } from "react";
import { lastFocused } from "../focus/lastFocused";
import { nativeTV } from "../metrics/platform";
import { useCentreOnFocus } from "./focusScroll";

/** A television's focus stays in view when `layout` changes what stands above it. */
export const useFocusInView = (layout: unknown) => {
  const centre = useCentreOnFocus();
  const seen = useRef(layout);
  useEffect(() => {
    if (seen.current === layout) return;
    seen.current = layout;
    if (nativeTV()) centre?.(lastFocused()?.current ?? null);
  }, [layout, centre]);
};
