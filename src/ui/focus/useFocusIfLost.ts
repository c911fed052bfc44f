import { createContext, type RefObject, useContext, useEffect } from "react";
import { onTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { focusGrants } from "./focusGrants";
import { requestFocus } from "./requestFocus";
import { hasFocus } from "./userFocus";

/** The control that steps in for those around it that go away. */
export const StandInContext = createContext<RefObject<TapNode | null> | undefined>(undefined);

/**
 * To be called by what changes its controls by itself, as when work is done: on a television, the remote then goes on
 * from the stand-in, if the control that had the focus has gone, and not from the page's beginning.
 */
export const useFocusIfLost = (standIn: RefObject<TapNode | null> | undefined) => {
  // Any drawing may have taken the control away.
  useEffect(() => {
    if (!standIn || !onTV()) return;
    const take = () => {
      if (!standIn.current || hasFocus()) return false;
      requestFocus(standIn.current);
    };
    return focusGrants.claim({ kind: "first", take });
  });
};

/** The same with the stand-in of the surroundings. */
export const useStandIn = () => useFocusIfLost(useContext(StandInContext));
