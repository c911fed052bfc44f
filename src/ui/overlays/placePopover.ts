import type { Insets } from "../metrics/insets";
import type { AnchorRect } from "./anchor";

/** The distance kept from the window's edges, and from what a device's clock and home bar take of them. */
const EDGE = 8;
/** The gap between the anchor and the panel. */
const GAP = 6;

type Room = {
  width: number;
  height: number;
  insets: Pick<Insets, "top" | "bottom">;
};

type PopoverSize = {
  width: number;
  maxHeight: number;
  /** The panel's own height, once it has been drawn. */
  height?: number;
  align: "left" | "right";
};

/** Puts a panel beside its anchor, inside the window. Where neither side has room for all of it, it covers the anchor. */
export const placePopover = (
  anchor: AnchorRect,
  window: Room,
  { width, maxHeight, height = maxHeight, align }: PopoverSize,
) => {
  const panelWidth = Math.min(width, window.width - 2 * EDGE);
  const highest = window.insets.top + EDGE;
  const lowest = window.height - window.insets.bottom - EDGE;
  const bottom = anchor.top + anchor.height;
  const roomBelow = lowest - bottom - 4;
  const expected = Math.min(maxHeight, height);
  const opensAbove = roomBelow < expected && anchor.top > roomBelow;
  const top = opensAbove
    ? Math.max(highest, anchor.top - GAP - expected)
    : Math.max(highest, Math.min(bottom + GAP, lowest - expected));

  const left = align === "right" ? anchor.left + anchor.width - panelWidth : anchor.left;
  return {
    left: Math.max(EDGE, Math.min(left, window.width - panelWidth - EDGE)),
    top,
    width: panelWidth,
    // What doesn't fit scrolls: nothing of a menu lies outside the window.
    maxHeight: Math.min(maxHeight, lowest - top),
  };
};
