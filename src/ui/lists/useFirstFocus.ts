import { type RefObject, useEffect } from "react";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import { onTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { focusFirstCard } from "./focusReturn";

/** On a television, the first cards that a page shows have the focus, unless something else has it by then. */
export const useFirstFocus = (cards: RefObject<TapNode | null>, shown: boolean) => {
  const scope = useFocusScope();
  useEffect(() => {
    if (shown && onTV()) return focusGrants.claim({ kind: "first", scope, take: () => focusFirstCard(cards) });
  }, [cards, shown, scope]);
};
