import type { TapNode } from "../press/types";

/** A control's place in the window. */
export type AnchorRect = {
  left: number;
  top: number;
  width: number;
  height: number;
};

type PageNode = {
  getBoundingClientRect?: () => AnchorRect;
};

type NativeNode = {
  measureInWindow?: (answer: (left: number, top: number, width: number, height: number) => void) => void;
};

/** Where an element of a page stands; null for what has no box there. */
export const measureAnchor = (node: unknown): AnchorRect | null => {
  const box = (node as PageNode | null)?.getBoundingClientRect?.();
  return box ? { left: box.left, top: box.top, width: box.width, height: box.height } : null;
};

/** The same on every platform, so it answers later; null when the node can't be measured. */
export const measureAnchorThen = (node: TapNode | null, answer: (anchor: AnchorRect | null) => void) => {
  const anchor = measureAnchor(node);
  const native = node as NativeNode | null;
  if (anchor || !native?.measureInWindow) return answer(anchor);
  native.measureInWindow((left, top, width, height) => answer({ left, top, width, height }));
};
