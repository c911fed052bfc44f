import { type RefObject, useMemo } from "react";
import type { RowScroll } from "./focusScroll";
import { rowOffset } from "./scrollRules";
import { glide, measureIn, type Scroller } from "./tvScroller";

/**
 * Lets a native TV's row of cards follow the focus, with `margin` kept in view beside the focused card. `offset` tells
 * where the row stands.
 */
export const useRowScroll = (
  list: RefObject<object | null>,
  offset: RefObject<number>,
  on: boolean,
  margin: number,
): RowScroll =>
  useMemo(() => {
    if (!on) return {};
    return {
      listProps: { scrollEnabled: false },
      onFocus: (card) => {
        const row = list.current as Scroller | null;
        if (!row?.getScrollResponder) return;
        measureIn(row, card, ({ node, viewport, content }) => {
          const to = rowOffset(node, {
            offset: offset.current,
            viewport: viewport.width,
            content: content.width,
            margin,
          });
          if (to === offset.current) return;
          offset.current = to;
          glide(row, to, 0);
        });
      },
    };
  }, [list, offset, on, margin]);
