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

/** Of buttons below each other, a wider one is none to the side. */
const shareLine = (from: Edges, to: Edges) => gap(from.top, from.bottom, to.top, to.bottom) === 0;

const lies: Record<Direction, (from: Edges, to: Edges) => boolean> = {
  right: (from, to) =>
    to.left >= from.right - px(OVERLAP) || (middleX(to) > middleX(from) + px(SIDEWAYS) && shareLine(from, to)),
  left: (from, to) =>
    to.right <= from.left + px(OVERLAP) || (middleX(to) < middleX(from) - px(SIDEWAYS) && shareLine(from, to)),
  down: (from, to) => to.top >= from.bottom - px(OVERLAP) || middleY(to) > middleY(from) + px(UPRIGHT),
  up: (from, to) => to.bottom <= from.top + px(OVERLAP) || middleY(to) < middleY(from) - px(UPRIGHT),
};

const ahead: Record<Direction, (from: Edges, to: Edges) => number> = {
  right: (from, to) => to.left - from.right,
  left: (from, to) => from.left - to.right,
  down: (from, to) => to.top - from.bottom,
  up: (from, to) => from.top - to.bottom,
};

/** What is this many times as wide as a target stands for a whole line, which is read from its start. */
const WIDE = 4;

const isLine = (from: Edges, to: Edges) => from.right - from.left > WIDE * (to.right - to.left);

const apart = (from: Edges, to: Edges) =>
  Math.abs(isLine(from, to) ? to.left - from.left : middleX(to) - middleX(from));

/** How far a target's box lies in the direction, how far off it, and how far their middles are apart across it. */
const distances = (from: Edges, to: Edges, direction: Direction) => {
  const primary = Math.max(0, ahead[direction](from, to));
  return isSideways(direction)
    ? { primary, cross: gap(from.top, from.bottom, to.top, to.bottom), offset: Math.abs(middleY(to) - middleY(from)) }
    : { primary, cross: gap(from.left, from.right, to.left, to.right), offset: apart(from, to) };
};

/** Whether a target lies far off the way. */
export const isAside = (from: Edges, to: Edges, direction: Direction) => {
  const { primary, cross } = distances(from, to, direction);
  return cross > 80 + (isSideways(direction) ? 0 : 1.5 * primary);
};

/** Sideways, what lies far off the way is out of the question, save from a list that stands beside it all. */
export const FAR_OFF = 1_000_000;

/** How much a step aside counts beside one up or down, and what any counts at least. */
const ASIDE = 0.5;
const DETOUR = 40;

/** How badly a target lies in a direction: the lowest wins, and infinity is out of the question. */
export const score = (from: Edges, to: Edges, direction: Direction): number => {
  if (!lies[direction](from, to)) return Number.POSITIVE_INFINITY;
  const { primary, cross, offset } = distances(from, to, direction);
  if (isSideways(direction)) {
    return primary + 2.2 * cross + 0.05 * offset + (isAside(from, to, direction) ? FAR_OFF : 0);
  }
  if (cross === 0) return primary + 0.05 * offset;
  // What is right above or below comes first, but not if more than a line of the page would be passed.
  return Math.max(primary + to.bottom - to.top, Math.hypot(primary, ASIDE * offset)) + px(DETOUR);
};
