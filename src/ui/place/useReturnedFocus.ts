import { type Ref, useContext } from "react";
import type { TapNode } from "../press/types";
import { returnFocus } from "./returnFocus";
import { ScreenPartContext, useVisit } from "./visitContext";

/**
 * Lets a control have the focus again that it had when the user left the screen. Answers the ref to draw it with, and
 * what to tell when it takes the focus.
 */
export const useReturnedFocus = (name: string | undefined, ref: Ref<TapNode> | undefined) => {
  const visit = useVisit();
  const part = useContext(ScreenPartContext);
  const control = name && `${part}/${name}`;

  // Nearly every control is drawn without a return to it, and keeps its own ref.
  const take = (node: TapNode | null) => {
    if (node && control && visit?.awaits(control)) visit.giveFocus(() => returnFocus(node));
    if (typeof ref === "function") return ref(node);
    if (ref) ref.current = node;
  };
  return {
    ref: control && visit?.awaits(control) ? take : ref,
    noteFocus: (visible: boolean) => visit?.noteFocus(visible ? control : undefined),
  };
};
