import { useEffect, useMemo, useRef } from "react";
import type { ScrollView } from "react-native";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import { isTizenBuild } from "../metrics/platform";
import { focusedElement } from "../spatial/scope";
import { SOME, showIfCut } from "../spatial/showIfCut";
import type { PageFrame, PageScroll } from "./focusScroll";

/**
 * Lets a TV's page follow the focus. Browsers do that by themselves, save for what a page opens with: it gets the
 * focus where it stands, and what loads late above it pushes it out of view.
 */
export const usePageScroll = ({ barsRoom }: PageFrame): PageScroll => {
  const ref = useRef<ScrollView>(null);
  const scope = useFocusScope();

  const show = useMemo(() => {
    if (!isTizenBuild()) return undefined;
    return () => {
      const page = ref.current?.getScrollableNode() as HTMLElement | undefined;
      const focused = focusedElement();
      if (focused && focused !== page && page?.contains(focused) && focusGrants.isOpening(scope))
        showIfCut(focused, SOME);
    };
  }, [scope]);

  useEffect(() => {
    const page = ref.current?.getScrollableNode() as HTMLElement | undefined;
    if (!show || !page) return;
    page.addEventListener("focusin", show);
    return () => page.removeEventListener("focusin", show);
  }, [show]);

  // The bars over the page may come after the focus, and would cover what has it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: shown again whenever they take another room
  useEffect(() => show?.(), [show, barsRoom]);

  return useMemo(() => ({ ref, scrollProps: show && { onContentSizeChange: show } }), [show]);
};
