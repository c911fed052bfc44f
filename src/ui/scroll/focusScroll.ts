import { createContext, type RefObject, useContext, useMemo } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";
import type { TapNode } from "../press/types";

type BringIntoView = (node: TapNode) => void;

type ScrollingProps = Pick<ScrollViewProps, "scrollEnabled" | "onContentSizeChange">;

/** What a page tells of itself; each platform needs some of it. */
export type PageFrame = {
  /** Whether nothing but the focus scrolls it. */
  on: boolean;
  /** How much of it the bar above covers. */
  inset: number;
  /** How much whatever floats over its end covers. */
  barsRoom: number;
};

export type PageScroll = {
  ref: RefObject<ScrollView | null>;
  scrollProps?: ScrollingProps;
  /** For the controls of the page. */
  content?: BringIntoView;
  /** For the bar above it: shows the page from its top. */
  chrome?: BringIntoView;
};

export type RowScroll = {
  listProps?: ScrollingProps;
  onFocus?: BringIntoView;
};

const PageScroll = createContext<BringIntoView | undefined>(undefined);
const RowScroll = createContext<BringIntoView | undefined>(undefined);

/** Give `value` the callback that brings a focused control of the page into view. */
export const PageScrollProvider = PageScroll.Provider;
/** The same for the controls of one row. */
export const RowScrollProvider = RowScroll.Provider;

/** Asks the row and the page around a control to bring it into view; nothing outside both. */
export const useCentreOnFocus = () => {
  const page = useContext(PageScroll);
  const row = useContext(RowScroll);
  return useMemo(() => {
    if (!page && !row) return undefined;
    return (node: TapNode | null) => {
      if (!node) return;
      row?.(node);
      page?.(node);
    };
  }, [page, row]);
};
