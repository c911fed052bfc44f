import { type Ref, useContext } from "react";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import type { TapNode } from "../press/types";
import { returnFocus } from "./returnFocus";
import { ScreenPartContext, useVisit } from "./visitContext";

/**
 * Lets a control have the focus again that it had when the user left the screen. Answers the ref to draw it with, and
 * what to tell when it takes the focus.
 */
export const useReturnedFocus = (name: string | undefined, ref: Ref<TapNode> | undefined) => {
  const visit = useVisit();
  const scope = useFocusScope();
  const part = useContext(ScreenPartContext);
  const control = name && `${part}/${name}`;

  // Nearly every control is drawn without a return to it, and keeps its own ref.
  const isAwaited = control !== undefined && visit?.awaits(control);
  const claim = (node: TapNode | null) => {
    const take = () => {
      if (!node || !control || !visit?.awaits(control)) return false;
      visit.found();
      returnFocus(node);
    };
    if (node) focusGrants.claim({ kind: "returned", scope, take });
    if (typeof ref === "function") return ref(node);
    if (ref) ref.current = node;
  };
  return {
    ref: isAwaited ? claim : ref,
    noteFocus: (visible: boolean) => visit?.noteFocus(visible ? control : undefined),
  };
};
