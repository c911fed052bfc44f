import { useEffect, useRef } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";

/** Scrolls a line of equally wide tiles to the selected one, unless it can be seen already. */
export const useShowSelected = (selected: number, tile: { width: number; gap: number }) => {
  const strip = useRef<ScrollView>(null);
  const view = useRef({ from: 0, width: 0 });
  const left = selected * (tile.width + tile.gap);

  const show = () => {
    const { from, width } = view.current;
    const isSeen = left >= from && left + tile.width <= from + width;
    if (width > 0 && !isSeen) strip.current?.scrollTo({ x: Math.max(0, left - tile.width / 2), animated: false });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another selection moves the line, never a scroll
  useEffect(show, [selected]);

  const props: ScrollViewProps = {
    scrollEventThrottle: 64,
    onScroll: ({ nativeEvent }) => {
      view.current.from = nativeEvent.contentOffset.x;
    },
    onLayout: ({ nativeEvent }) => {
      const isFirst = view.current.width === 0;
      view.current.width = nativeEvent.layout.width;
      if (isFirst) show();
    },
  };
  return { ref: strip, ...props };
};
