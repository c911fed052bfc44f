import { type RefObject, useEffect } from "react";
import { isTizenBuild } from "../metrics/platform";
import { useVisit } from "../place/visitContext";
import type { TapNode } from "../press/types";
import { focusedElement } from "../spatial/scope";
import { giveFocusBack } from "./focusReturn";

/** On a television, the first cards that a new page shows take the focus, unless something else has it by then. */
export const useFirstFocus = (cards: RefObject<TapNode | null>, shown: boolean) => {
  const isReturn = useVisit()?.isReturn;
  useEffect(() => {
    if (!shown || isReturn || !isTizenBuild()) return;
    const frame = requestAnimationFrame(() => {
      const element = cards.current as unknown as HTMLElement | null;
      const inView = element && element.getBoundingClientRect().top < window.innerHeight;
      // What stands above the cards tells what page it is, and stays in view.
      if (inView && !focusedElement()) giveFocusBack({ row: cards }, { preventScroll: true });
    });
    return () => cancelAnimationFrame(frame);
  }, [cards, shown, isReturn]);
};
