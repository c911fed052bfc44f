import { type RefObject, useEffect } from "react";
import { onTV } from "../metrics/platform";
import { useVisit } from "../place/visitContext";
import type { TapNode } from "../press/types";
import { requestFocus } from "./requestFocus";

/** On a television, moves focus to the control once it is on screen, unless the user came back to another one. */
export const useTVPreferredFocus = (ref: RefObject<TapNode | null>, prefer: boolean) => {
  const visit = useVisit();
  useEffect(() => {
    if (!prefer || !onTV()) return;
    const frame = requestAnimationFrame(() => {
      if (ref.current && !visit?.hasFocusBack()) requestFocus(ref.current);
    });
    return () => cancelAnimationFrame(frame);
  }, [ref, prefer, visit]);
};
