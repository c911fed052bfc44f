/*
 * Draws a row of cards as a horizontal FlatList that remembers where it was scrolled to. The
 * position is read from the visit's store at mount, lives in the offset ref while the row is
 * shown, and is written back when the row goes. On phones scroll events update that ref; on
 * televisions they are ignored, and the ref is left to useRowScroll, which shares it.
 */
import {
  Children,
  type ReactElement,
  type ReactNode,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { FlatList, View } from "react-native";
import { clamp } from "../../lib/clamp";
import { nativeTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { RowScrollProvider } from "../scroll/focusScroll";
import { useRowScroll } from "../scroll/useRowScroll";
import { ScreenPartContext, useVisit } from "../visit/visitContext";
import { firstCards } from "./firstCards";
import { RowFocusContext } from "./rowFocus";
import type { CardStripProps } from "./stripProps";
import { useFirstFocus } from "./useFirstFocus";
import { useRowKeepsFocus } from "./useRowKeepsFocus";

/** How many lengths of the row stay drawn around what is in view. */
const TV_ROW_WINDOW = 21;
/**
 * FlatList counts this in visible lengths, the one in view included: 5 means two on either side,
 * and 21 means ten.
 */
const ROW_WINDOW = 5;
const SCROLL_EVENT_MS = 32;

/**
 * The place stands in for a child without a key, such as plain text.
 */
const keyOf = (card: ReactNode, place: number) => String((card as ReactElement).key ?? place);

/** A line of cards that scrolls sideways. */
export const CardStrip = (props: CardStripProps) => {
  const { ref, name, itemWidth, gap, width, inset, onScrolled, onNearEnd, testID, children } = props;
  const strip = useRef<View & TapNode>(null);
  const list = useRef<FlatList>(null);
  const kept = useVisit()?.kept;
  const place = `${name}/scrolled`;
  // Read once, so the starting point stays the same however often the row is drawn again.
  const [start] = useState(() => Number(kept?.get(place) ?? 0));
  // A ref, so that scrolling doesn't draw the row again.
  const offset = useRef(start);
  const tv = nativeTV();
  // From the start of one card to the start of the next. With cards of 200 and a gap of 16 it is
  // 216, so a row left at 500 starts with card 2.
  const step = itemWidth + gap;
  const { listProps, onFocus } = useRowScroll(list, offset, tv, step);
  // A few more to scroll to.
  const first = firstCards(width, itemWidth, gap) + 2;
  // Empty children such as null are dropped here, so the count covers only what is shown.
  const cards = Children.toArray(children);

  useRowKeepsFocus(strip, name);
  useFirstFocus(strip, cards.length > 0);
  // Saves in the cleanup, which reads the ref at that moment and so gets the last position, not
  // the one at mount. If the name changes, the cleanup still writes under the old one.
  useLayoutEffect(() => () => void kept?.set(place, offset.current), [kept, place]);

  // Counts from the last known offset and stops at 0, so scrolling by -300 from 100 ends at the
  // start.
  useImperativeHandle(ref, () => ({
    scrollBy: (x) => list.current?.scrollToOffset({ offset: Math.max(0, offset.current + x), animated: true }),
  }));

  // The contexts hand the cards their strip, for giving the focus back to, and the handler from
  // useRowScroll.
  return (
    <RowFocusContext value={strip}>
      <RowScrollProvider value={onFocus}>
        <View ref={strip} testID={testID}>
          <ScreenPartContext value={name}>
            <FlatList
              {...listProps}
              contentOffset={{ x: start, y: 0 }}
              initialScrollIndex={clamp(Math.floor(start / step), 0, cards.length - 1)}
              getItemLayout={(_cards, index) => ({ index, length: step, offset: inset.side + index * step })}
              ref={list}
              horizontal
              data={cards}
              keyExtractor={keyOf}
              renderItem={({ item }) => item as ReactElement}
              ItemSeparatorComponent={() => <View style={{ width: gap }} />}
              initialNumToRender={first}
              maxToRenderPerBatch={first}
              windowSize={tv ? TV_ROW_WINDOW : ROW_WINDOW}
              removeClippedSubviews={!tv}
              showsHorizontalScrollIndicator={false}
              keyboardShouldPersistTaps="handled"
              scrollEventThrottle={SCROLL_EVENT_MS}
              onEndReached={onNearEnd}
              onScroll={({ nativeEvent }) => {
                // A television's row stands where the focus has sent it, also while it is on its way there.
                if (tv) return;
                offset.current = nativeEvent.contentOffset.x;
                onScrolled?.(offset.current);
              }}
              contentContainerStyle={{
                paddingHorizontal: inset.side,
                paddingTop: inset.top,
                paddingBottom: inset.bottom,
              }}
            />
          </ScreenPartContext>
        </View>
      </RowScrollProvider>
    </RowFocusContext>
  );
};
