import { useMemo, useRef } from "react";
import type { ScrollView } from "react-native";
import type { PageScroll } from "./focusScroll";
import { centredOffset } from "./scrollRules";
import { glide, measureIn } from "./tvScroller";

/** Lets a native TV's page follow the focus: nothing but the focus scrolls it. */
export const usePageScroll = (on: boolean, inset: number): PageScroll => {
  const ref = useRef<ScrollView>(null);
  return useMemo(() => {
    if (!on) return { ref };
    return {
      ref,
      scrollProps: { scrollEnabled: false },
      content: (focused) => {
        const page = ref.current;
        if (!page) return;
        measureIn(page, focused, ({ node, viewport, content }) =>
          glide(page, 0, centredOffset(node, viewport.height, content.height, inset)),
        );
      },
      chrome: () => ref.current && glide(ref.current, 0, 0),
    };
  }, [on, inset]);
};
