import { useMemo, useRef } from "react";
import type { ScrollView } from "react-native";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import { SCROLLED } from "../visit/keptScroll";
import { useVisit } from "../visit/visitContext";
import type { PageScroll } from "./focusScroll";
import { centredOffset, isInView } from "./scrollRules";
import { glide, measureIn } from "./tvScroller";

/** Lets a native TV's page follow the focus: nothing but the focus scrolls it. */
export const usePageScroll = (on: boolean, inset: number): PageScroll => {
  const ref = useRef<ScrollView>(null);
  const scope = useFocusScope();
  const kept = useVisit()?.kept;
  return useMemo(() => {
    if (!on) return { ref };
    return {
      ref,
      scrollProps: { scrollEnabled: false },
      content: (focused) => {
        const page = ref.current;
        if (!page) return;
        measureIn(page, focused, ({ node, viewport, content }) => {
          // A page opens with its heading in view, or as it was left.
          const offset = Number(kept?.get(SCROLLED) ?? 0);
          if (focusGrants.isOpening(scope) && isInView(node, offset, viewport.height, inset)) return;
          glide(page, 0, centredOffset(node, viewport.height, content.height, inset));
        });
      },
      chrome: () => ref.current && glide(ref.current, 0, 0),
    };
  }, [on, inset, scope, kept]);
};
