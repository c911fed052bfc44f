import { type RefObject, useLayoutEffect } from "react";
import { useVisit } from "../place/visitContext";
import type { TapNode } from "../press/types";
import { giveFocusBack } from "./focusReturn";

/** When the user comes back to a card that has gone meanwhile, such as a film seen to its end, another one of its row has the focus. */
export const useRowKeepsFocus = (row: RefObject<TapNode | null>, name: string) => {
  const visit = useVisit();
  useLayoutEffect(() => {
    if (!visit?.awaitsIn(name)) return;
    // By then every card that is to be in view has been drawn.
    const frame = requestAnimationFrame(() => {
      if (visit.awaitsIn(name)) visit.giveFocus(() => giveFocusBack({ row }));
    });
    return () => cancelAnimationFrame(frame);
  }, [visit, row, name]);
};
