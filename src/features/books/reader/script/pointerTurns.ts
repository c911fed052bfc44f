/** All in CSS pixels, save the last. */
const SWIPE = 40;
const TAP = 12;
/** The share of the width, at each side, where a tap turns the page. */
const EDGE = 1 / 3;

type Point = { x: number; y: number };

/** Which way a touch from one point to another turns, if it does. */
export const pointerTurn = (from: Point, to: Point, width: number): "next" | "prev" | undefined => {
  const dx = to.x - from.x;
  const across = Math.abs(dx);
  const down = Math.abs(to.y - from.y);
  if (across >= SWIPE && across > down) return dx < 0 ? "next" : "prev";
  if (across > TAP || down > TAP) return undefined;
  if (to.x < width * EDGE) return "prev";
  return to.x > width * (1 - EDGE) ? "next" : undefined;
};
