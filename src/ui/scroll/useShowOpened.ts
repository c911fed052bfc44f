import { useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollView, ScrollViewProps } from "react-native";

/** Shows that there is more beside the opened tab. */
const PEEK = 40;

/** Scrolls a line of tabs to the opened one, which a link may have chosen, unless it can be seen already. */
export const useShowOpened = (opened: string | undefined) => {
  const strip = useRef<ScrollView>(null);
  const view = useRef({ from: 0, width: 0 });
  const places = useRef(new Map<string, { x: number; width: number }>());

  const show = () => {
    const { from, width } = view.current;
    const place = places.current.get(opened ?? "");
    if (!place || !width || (place.x >= from && place.x + place.width <= from + width)) return;
    const x = place.x < from ? place.x - PEEK : place.x + place.width + PEEK - width;
    strip.current?.scrollTo({ x: Math.max(0, x), animated: false });
  };
  // Only another tab moves the line, never the user's own scrolling.
  useEffect(show, [opened]);

  const stripProps: ScrollViewProps = {
    scrollEventThrottle: 64,
    onScroll: ({ nativeEvent }) => {
      view.current.from = nativeEvent.contentOffset.x;
    },
    onLayout: ({ nativeEvent }) => {
      view.current.width = nativeEvent.layout.width;
      show();
    },
  };
  const placeOf =
    (tab: string) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      const isNew = !places.current.has(tab);
      places.current.set(tab, layout);
      if (isNew && tab === opened) show();
    };
  return { strip, stripProps, placeOf };
};
