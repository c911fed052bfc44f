import { TV_FOCUS_SCALE } from "../metrics/tvMetrics";

const clampOffset = (wanted: number, viewport: number, content: number) =>
  Math.round(Math.min(Math.max(wanted, 0), Math.max(content - viewport, 0)));

/** The page offset that centres a node, or shows a tall one from its top. `inset` is what a bar covers above. */
export const centredOffset = (
  node: { top: number; height: number },
  viewport: number,
  content: number,
  inset = 0,
): number => {
  const tall = node.height > viewport - inset;
  const wanted = tall ? node.top - inset : node.top + node.height / 2 - viewport / 2;
  return clampOffset(wanted, viewport, content);
};

/** Whether a node can be seen whole, grown by the focus, between the bar above and the lower edge, where the page stands. */
export const isInView = (node: { top: number; height: number }, offset: number, viewport: number, inset = 0) => {
  const growth = ((TV_FOCUS_SCALE - 1) / 2) * node.height;
  return node.top - growth >= offset + inset && node.top + node.height + growth <= offset + viewport;
};

type RowView = {
  /** Where the row stands now. */
  offset: number;
  viewport: number;
  content: number;
  /** What stays in view beside the card. */
  margin: number;
  /** How much a focused card grows. */
  scale?: number;
};

/** The least move of a row that shows a card with its growth and the margin. */
export const rowOffset = (
  card: { left: number; width: number },
  { offset, viewport, content, margin, scale = TV_FOCUS_SCALE }: RowView,
): number => {
  const around = ((scale - 1) / 2) * card.width + margin;
  const showsRight = card.left + card.width + around - viewport;
  const showsLeft = card.left - around;
  return clampOffset(Math.min(Math.max(offset, showsRight), showsLeft), viewport, content);
};
