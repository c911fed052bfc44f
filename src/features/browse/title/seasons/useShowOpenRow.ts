import { type RefObject, useEffect, useRef } from "react";
import type { View } from "react-native";
import { useFocusScope } from "../../../../ui/focus/FocusScope";
import { focusGrants } from "../../../../ui/focus/focusGrants";
import { requestFocus } from "../../../../ui/focus/requestFocus";
import { isTizenBuild, isWeb } from "../../../../ui/metrics/platform";
import type { TapNode } from "../../../../ui/press/types";
import { useScrollTo } from "../../../../ui/scroll/useScrollTo";

/** The page has drawn its pictures and panels by then. */
const SETTLED_MS = 250;

/**
 * Scrolls the page to the row that is open, the first time there is one. On Tizen televisions the focus goes along, from
 * one Play button to the other: left at the top of the page, it couldn't be seen. A user who has moved on stays there.
 */
export const useShowOpenRow = (isOpen: boolean, hasShown: RefObject<boolean>) => {
  const row = useRef<View>(null);
  const main = useRef<TapNode>(null);
  const play = useRef<TapNode>(null);
  const scope = useFocusScope();
  const scrollTo = useScrollTo();

  useEffect(() => {
    if (!isWeb || !isOpen || hasShown.current) return;
    const take = () => {
      const control = play.current ?? main.current;
      if (!control) return false;
      requestFocus(control);
      scrollTo(main.current, "center");
    };
    const timer = setTimeout(() => {
      hasShown.current = true;
      if (isTizenBuild()) focusGrants.claim({ kind: "opened", scope, take });
      else scrollTo(row.current, "center");
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [isOpen, hasShown, scope, scrollTo]);

  return { row, main, play };
};
