import { useMemo, useRef } from "react";
import type { ScrollView } from "react-native";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import type { TapNode } from "../press/types";
import type { PageFrame, PageScroll } from "./focusScroll";
import { centredOffset, isInView } from "./scrollRules";
import { glide, measureIn } from "./tvScroller";

/** Lets a native TV's page follow the focus: nothing but the focus scrolls it. */
export const usePageScroll = ({ on, inset }: PageFrame): PageScroll => {
  const ref = useRef<ScrollView>(null);
  const scope = useFocusScope();
  return useMemo(() => {
    if (!on) return { ref };
    let focused: TapNode | undefined;
    let moves = false;
    const show = () => {
      const page = ref.current;
      if (!page || !focused) return;
      measureIn(page, focused, ({ node, viewport, content, offset }) => {
        // A page opens with its heading in view, or as it was left. Once it moves, what is in view now may not stay there.
        if (!moves && focusGrants.isOpening(scope) && isInView(node, offset, viewport.height, inset)) return;
        moves = true;
        glide(page, 0, centredOffset(node, viewport.height, content.height, inset));
      });
    };
    return {
      ref,
      scrollProps: {
        scrollEnabled: false,
        // What loads late above the focus pushes it out of view.
        onContentSizeChange: () => focusGrants.isOpening(scope) && show(),
      },
      content: (node) => {
        focused = node;
        show();
      },
      chrome: () => {
        focused = undefined;
        if (ref.current) glide(ref.current, 0, 0);
      },
    };
  }, [on, inset, scope]);
};
