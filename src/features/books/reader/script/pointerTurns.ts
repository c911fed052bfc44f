/** All in CSS pixels, save the last. */
const SWIPE = 40;
const TAP = 12;
/** The share of the width, at each side, where a tap turns the page. */
const EDGE = 1 / 3;

export type Point = { x: number; y: number };

export const isTap = (from: Point, to: Point) => Math.abs(to.x - from.x) <= TAP && Math.abs(to.y - from.y) <= TAP;

/** The side whose page a touch from one point to another brings, if it does. */
export const pointerTurn = (from: Point, to: Point, width: number): "left" | "right" | undefined => {
  const dx = to.x - from.x;
  const across = Math.abs(dx);
  const down = Math.abs(to.y - from.y);
  if (across >= SWIPE && across > down) return dx < 0 ? "right" : "left";
  if (!isTap(from, to)) return undefined;
  if (to.x < width * EDGE) return "left";
  return to.x > width * (1 - EDGE) ? "right" : undefined;
};
