import { type RefObject, useRef } from "react";
import { requestFocus } from "../focus/requestFocus";
import { nativeTV } from "../metrics/platform";
import type { TapNode } from "../press/types";

/**
 * On native TVs, gives the focus back to the frame of a text field once its text was entered: with the keyboard gone,
 * the remote would start anew at the top of the screen. Answers what to tell of the field.
 */
export const useBackToFrame = (frame: RefObject<TapNode | null>) => {
  const isDone = useRef(false);
  return {
    entered() {
      isDone.current = nativeTV();
    },
    left() {
      if (isDone.current && frame.current) requestFocus(frame.current);
      isDone.current = false;
    },
  };
};
