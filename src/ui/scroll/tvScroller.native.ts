import { NativeModules, Platform } from "react-native";
import type { AnchorRect } from "../overlays/anchor";
import type { TapNode } from "../press/types";

const TV_SCROLL_MS = 125;

type Size = (x: number, y: number, width: number, height: number, pageX: number, pageY: number) => void;

type Measurable = {
  measure?: (answer: Size) => void;
};

/** What React Native's scroll views and lists offer beyond their types. */
type ScrollParts = {
  getInnerViewRef?(): Measurable | null;
  getNativeScrollRef?(): Measurable | null;
  getScrollableNode?(): unknown;
  scrollTo?(to: { x: number; y: number; animated: boolean }): void;
};

export type Scroller = { getScrollResponder?(): unknown };

type Measures = {
  node: AnchorRect;
  viewport: { width: number; height: number };
  content: { width: number; height: number };
  /** How far down it is scrolled. */
  offset: number;
};

const partsOf = (scroller: Scroller) => scroller.getScrollResponder?.() as ScrollParts | null | undefined;

/** Finds a node's place in what a view scrolls; where anything can't be measured there is no answer. */
export const measureIn = (scroller: Scroller, node: TapNode, answer: (measures: Measures) => void) => {
  const parts = partsOf(scroller);
  const inner = parts?.getInnerViewRef?.();
  const outer = parts?.getNativeScrollRef?.();
  const { measureLayout } = node as { measureLayout?: (within: unknown, answer: Size, failed: () => void) => void };
  if (!inner?.measure || !outer?.measure || !measureLayout) return;
  outer.measure((_x, _y, width, height, _pageX, top) => {
    const viewport = { width, height };
    inner.measure?.((_innerX, _innerY, contentWidth, contentHeight, _innerPageX, contentTop) => {
      const offset = top - contentTop;
      const content = { width: contentWidth, height: contentHeight };
      const found: Size = (left, top, nodeWidth, nodeHeight) =>
        answer({ node: { left, top, width: nodeWidth, height: nodeHeight }, viewport, content, offset });
      measureLayout.call(node, inner, found, () => {});
    });
  });
};

/** Scrolls as quickly as focus moves on a TV, which the toolkit's own animation doesn't. */
export const glide = (scroller: Scroller, x: number, y: number) => {
  const parts = partsOf(scroller);
  const tag = parts?.getScrollableNode?.();
  const quick = Platform.OS === "android" ? NativeModules.VelmoriaTvScroll : undefined;
  if (quick && typeof tag === "number") quick.scrollTo(tag, x, y, TV_SCROLL_MS);
  else parts?.scrollTo?.({ x, y, animated: true });
};
