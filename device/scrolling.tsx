import { type ComponentRef, type Ref, useImperativeHandle, useLayoutEffect, useRef } from "react";
import type { FlatListProps, ScrollViewProps } from "react-native";
import { FlatList as PageFlatList, ScrollView as PageScrollView } from "react-native-web";

type PageScroller = ComponentRef<typeof PageScrollView>;
type PageList = ComponentRef<typeof PageFlatList>;

/** Devices can make something that scrolls with a place to begin at, and pages have to be scrolled there. */
export const ScrollView = ({ ref, contentOffset, ...props }: ScrollViewProps & { ref?: Ref<PageScroller> }) => {
  const own = useRef<PageScroller>(null);
  useImperativeHandle(ref, () => own.current as PageScroller);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a place to begin at
  useLayoutEffect(() => {
    if (contentOffset) own.current?.scrollTo({ ...contentOffset, animated: false });
  }, []);
  return <PageScrollView {...props} ref={own} />;
};

export const FlatList = ({ ref, contentOffset, ...props }: FlatListProps<unknown> & { ref?: Ref<PageList> }) => {
  const own = useRef<PageList>(null);
  useImperativeHandle(ref, () => own.current as PageList);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a place to begin at
  useLayoutEffect(() => {
    if (contentOffset) own.current?.scrollToOffset({ offset: contentOffset.x, animated: false });
  }, []);
  return <PageFlatList {...props} ref={own} />;
};
