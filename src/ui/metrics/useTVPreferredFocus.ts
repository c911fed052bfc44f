import { type RefObject, useEffect } from "react";
import type { TapNode } from "../press/types";
import { onTV } from "./platform";
import { requestFocus } from "./requestFocus";

/** On a television, moves focus to the control once it is on screen. */
export const useTVPreferredFocus = (ref: RefObject<TapNode | null>, prefer: boolean) => {
  useEffect(() => {
    if (!prefer || !onTV()) return;
    const frame = requestAnimationFrame(() => {
      if (ref.current) requestFocus(ref.current);
    });
    return () => cancelAnimationFrame(frame);
  }, [ref, prefer]);
};
