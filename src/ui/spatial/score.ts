import { canvasScale } from "../metrics/canvasScale";
import { type Direction, isSideways } from "./direction";

export type Edges = {
  left: number;
  top: number;
  right: number;
  bottom: number;
};

/** How far a target's near edge may lie behind the origin's far edge. */
const OVERLAP = 4;
/** How far a target's centre must lie past the origin's, when the boxes overlap more than that. */
const SIDEWAYS = 1;
const UPRIGHT = 6;

/** The app's own pixels in those of the window, in which the boxes are told. */
const px = (distance: number) => distance * canvasScale();

/** The gap between two stretches of one line; 0 where they overlap. */
const gap = (start: number, end: number, otherStart: number, otherEnd: number) =>
  Math.max(0, otherStart - end, start - otherEnd);

const middleX = (box: Edges) => (box.left + box.right) / 2;
const middleY = (box: Edges) => (box.top + box.bottom) / 2;

const lies: Record<Direction, (from: Edges, to: Edges) => boolean> = {
  right: (from, to) => to.left >= from.right - px(OVERLAP) || middleX(to) > middleX(from) + px(SIDEWAYS),
  left: (from, to) => to.right <= from.left + px(OVERLAP) || middleX(to) < middleX(from) - px(SIDEWAYS),
  down: (from, to) => to.top >= from.bottom - px(OVERLAP) || middleY(to) > middleY(from) + px(UPRIGHT),
  up: (from, to) => to.bottom <= from.top + px(OVERLAP) || middleY(to) < middleY(from) - px(UPRIGHT),
};

const ahead: Record<Direction, (from: Edges, to: Edges) => number> = {
  right: (from, to) => to.left - from.right,
  left: (from, to) => from.left - to.right,
  down: (from, to) => to.top - from.bottom,
  up: (from, to) => from.top - to.bottom,
};

/** Above and below, what stands far aside is taken where there is nothing else, as a single card below a key. */
export const LAST_RESORT = 1_000_000;

/** How badly a target lies in a direction: the lowest wins, and infinity is out of the question. */
export const score = (from: Edges, to: Edges, direction: Direction): number => {
  if (!lies[direction](from, to)) return Number.POSITIVE_INFINITY;
  const primary = Math.max(0, ahead[direction](from, to));
  const sideways = isSideways(direction);
  const cross = sideways
    ? gap(from.top, from.bottom, to.top, to.bottom)
    : gap(from.left, from.right, to.left, to.right);
  const offset = Math.abs(sideways ? middleY(to) - middleY(from) : middleX(to) - middleX(from));
  const cost = primary + 2.2 * cross + 0.05 * offset;
  if (cross <= 1.5 * primary + 80) return cost;
  return sideways ? Number.POSITIVE_INFINITY : LAST_RESORT + cost;
};
