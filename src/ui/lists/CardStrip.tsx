import { Children, type FocusEvent, type ReactElement, type UIEvent, useImperativeHandle, useRef } from "react";
import { StyleSheet } from "react-native";
import { wantsLessMotion } from "../motion/useReducedMotion";
import type { TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { element } from "../primitives/element";
import { web } from "../theme/web";
import { ScreenPartContext } from "../visit/visitContext";
import { firstCards } from "./firstCards";
import { RowFocusContext } from "./rowFocus";
import type { CardStripProps } from "./stripProps";
import { useDrawnCards } from "./useDrawnCards";
import { useFirstFocus } from "./useFirstFocus";
import { useFollowFocus } from "./useFollowFocus";
import { useKeptStripScroll } from "./useKeptStripScroll";
import { useRestOffScreen } from "./useRestOffScreen";
import { useRowKeepsFocus } from "./useRowKeepsFocus";

/** What scrolls one way is cut off the other way, too, so the glow of lit cards needs this much room of its own. */
const GLOW = 28;

/** A line of cards that scrolls sideways. */
export const CardStrip = (props: CardStripProps) => {
  const { ref, name, itemWidth, gap, width, inset, inView, onScrolled, onNearEnd, testID, children } = props;
  const row = useRef<HTMLDivElement>(null);
  const strip = useRef<HTMLDivElement & TapNode>(null);
  const cards = Children.toArray(children);
  const step = itemWidth + gap;
  const fill = firstCards(width, itemWidth, gap);
  const { first, end, drawAround } = useDrawnCards(row, cards.length, fill, inView);
  const drawAt = (x: number) => drawAround(Math.floor(x / step));
  useRestOffScreen(row, itemWidth);
  const scrolledTo = useKeptStripScroll(strip, name, drawAt);
  useRowKeepsFocus(strip, name);
  useFirstFocus(strip, cards.length > 0);
  useFollowFocus(strip, cards.map((card) => (card as ReactElement).key).join());

  useImperativeHandle(ref, () => ({
    scrollBy: (left) => strip.current?.scrollBy({ left, behavior: wantsLessMotion() ? "auto" : "smooth" }),
  }));

  const scroll = ({ currentTarget }: UIEvent<HTMLElement>) => {
    const { scrollLeft, scrollWidth } = currentTarget;
    drawAt(scrollLeft);
    scrolledTo(scrollLeft);
    onScrolled?.(scrollLeft);
    if (scrollLeft + 2 * width > scrollWidth) onNearEnd?.();
  };

  const line = {
    gap,
    // The whole length from the start, so that the strip can be scrolled to where nothing is drawn yet.
    minWidth: cards.length * step - gap + 2 * inset.side,
    paddingHorizontal: inset.side,
    paddingTop: inset.top + GLOW,
    paddingBottom: inset.bottom + GLOW,
  };
  const scroller = element("div", {
    ref: strip,
    testID,
    // Firefox would stop with Tab at whatever scrolls.
    tabIndex: -1,
    onScroll: scroll,
    // The next press of an arrow may come before the row has had time for the rest.
    onFocus: ({ currentTarget }: FocusEvent<HTMLElement>) => drawAt(currentTarget.scrollLeft),
    style: styles.strip,
    children: (
      <ScreenPartContext value={name}>
        <Box style={[styles.cards, line]}>
          {first > 0 && <Box style={{ width: first * step - gap }} />}
          {cards.slice(first, end)}
        </Box>
      </ScreenPartContext>
    ),
  });
  return (
    <RowFocusContext value={strip}>
      {element("div", { ref: row, style: styles.row, children: scroller })}
    </RowFocusContext>
  );
};

const styles = StyleSheet.create({
  row: { marginVertical: -GLOW },
  strip: web({
    overflowX: "auto",
    overflowY: "hidden",
    overscrollBehaviorX: "contain",
    scrollbarWidth: "none",
    WebkitOverflowScrolling: "touch",
  }),
  cards: { flexDirection: "row", alignItems: "flex-start", alignSelf: "flex-start" },
});
