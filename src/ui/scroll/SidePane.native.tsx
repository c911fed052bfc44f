import { useMemo, useRef } from "react";
import { type ScrollView, View } from "react-native";
import type { TapNode } from "../press/types";
import { PageScrollProvider, useCentreOnFocus } from "./focusScroll";
import { Scroller } from "./Scroller";
import { centredOffset } from "./scrollRules";
import type { SidePaneProps } from "./sidePaneProps";
import { glide, measureIn } from "./tvScroller";

/**
 * A list at the top of a television's page that scrolls by itself. While it has the focus, the page is shown from its
 * top, with what the list has opened beside it.
 */
export const SidePane = ({ children, ...pane }: SidePaneProps) => {
  const list = useRef<ScrollView>(null);
  const head = useRef<View>(null);
  const showInPage = useCentreOnFocus();
  const show = useMemo(
    () => (focused: TapNode) => {
      showInPage?.(head.current as TapNode | null);
      const scroller = list.current;
      if (!scroller) return;
      measureIn(scroller, focused, ({ node, viewport, content }) =>
        glide(scroller, 0, centredOffset(node, viewport.height, content.height)),
      );
    },
    [showInPage],
  );
  return (
    <View>
      <View ref={head} collapsable={false} />
      <Scroller ref={list} {...pane} scrollEnabled={false}>
        <PageScrollProvider value={show}>{children}</PageScrollProvider>
      </Scroller>
    </View>
  );
};
