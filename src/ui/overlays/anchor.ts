import { canvasScale } from "../metrics/canvasScale";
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

const onCanvas = ({ left, top, width, height }: AnchorRect): AnchorRect => {
  const scale = canvasScale();
  return { left: left / scale, top: top / scale, width: width / scale, height: height / scale };
};

/** Where an element of a page stands; null for what has no box there. */
export const measureAnchor = (node: unknown): AnchorRect | null => {
  const box = (node as PageNode | null)?.getBoundingClientRect?.();
  return box ? onCanvas(box) : null;
};

/** Where a page's pointer is. */
export const pointerAnchor = ({ clientX, clientY }: { clientX: number; clientY: number }) =>
  onCanvas({ left: clientX, top: clientY, width: 0, height: 0 });

/** The same on every platform, so it answers later; null when the node can't be measured. */
export const measureAnchorThen = (node: TapNode | null, answer: (anchor: AnchorRect | null) => void) => {
  const anchor = measureAnchor(node);
  const native = node as NativeNode | null;
  if (anchor || !native?.measureInWindow) return answer(anchor);
  native.measureInWindow((left, top, width, height) => answer(onCanvas({ left, top, width, height })));
};
