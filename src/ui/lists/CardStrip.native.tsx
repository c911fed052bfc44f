import { Children, type ReactElement, type ReactNode, useImperativeHandle, useRef } from "react";
import { FlatList, View } from "react-native";
import { nativeTV } from "../metrics/platform";
import { RowScrollProvider } from "../motion/focusScroll";
import { useRowScroll } from "../motion/useRowScroll";
import type { TapNode } from "../press/types";
import { firstCards } from "./firstCards";
import { RowFocusContext } from "./rowFocus";
import type { CardStripProps } from "./stripProps";

/** How many lengths of the row stay drawn around what is in view. */
const TV_ROW_WINDOW = 21;
const ROW_WINDOW = 5;
const SCROLL_EVENT_MS = 32;

const keyOf = (card: ReactNode, place: number) => String((card as ReactElement).key ?? place);

/** A line of cards that scrolls sideways. */
export const CardStrip = ({ ref, itemWidth, gap, width, inset, onScrolled, testID, children }: CardStripProps) => {
  const strip = useRef<View & TapNode>(null);
  const list = useRef<FlatList>(null);
  const offset = useRef(0);
  const tv = nativeTV();
  const { listProps, onFocus } = useRowScroll(list, tv, itemWidth + gap);
  const first = firstCards(width, itemWidth, gap);

  useImperativeHandle(ref, () => ({
    scrollBy: (x) => list.current?.scrollToOffset({ offset: Math.max(0, offset.current + x), animated: true }),
  }));

  return (
    <RowFocusContext value={strip}>
      <RowScrollProvider value={onFocus}>
        <View ref={strip} testID={testID}>
          <FlatList
            {...listProps}
            ref={list}
            horizontal
            data={Children.toArray(children)}
            keyExtractor={keyOf}
            renderItem={({ item }) => item as ReactElement}
            ItemSeparatorComponent={() => <View style={{ width: gap }} />}
            initialNumToRender={first}
            maxToRenderPerBatch={first}
            windowSize={tv ? TV_ROW_WINDOW : ROW_WINDOW}
            removeClippedSubviews={!tv}
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={SCROLL_EVENT_MS}
            onScroll={
              onScrolled &&
              (({ nativeEvent }) => {
                offset.current = nativeEvent.contentOffset.x;
                onScrolled(offset.current);
              })
            }
            contentContainerStyle={{
              paddingHorizontal: inset.side,
              paddingTop: inset.top,
              paddingBottom: inset.bottom,
            }}
          />
        </View>
      </RowScrollProvider>
    </RowFocusContext>
  );
};
