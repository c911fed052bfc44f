import { type RefObject, useLayoutEffect } from "react";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import type { TapNode } from "../press/types";
import { useVisit } from "../visit/visitContext";
import { giveFocusBack } from "./focusReturn";

/**
 * When the user comes back to a card that has gone meanwhile, such as a film seen to its end, another one of its row has
 * the focus.
 */
export const useRowKeepsFocus = (row: RefObject<TapNode | null>, name: string) => {
  const visit = useVisit();
  const scope = useFocusScope();
  useLayoutEffect(() => {
    if (!visit?.awaitsIn(name)) return;
    const take = () => {
      if (!visit.awaitsIn(name)) return false;
      visit.found();
      return giveFocusBack({ row });
    };
    return focusGrants.claim({ kind: "row", scope, take });
  }, [visit, scope, row, name]);
};
