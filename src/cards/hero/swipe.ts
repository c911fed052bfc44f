/**
 * Decides from a drag's distances whether it is a sideways swipe, and which way it leads.
 */
const SWIPE_MIN_DX = 24;
const SWIPE_DOMINANCE = 1.5;

/** Tells a swipe from the page's scrolling. */
export const isHorizontalDrag = (dx: number, dy: number) =>
  Math.abs(dx) > SWIPE_MIN_DX && Math.abs(dx) > SWIPE_DOMINANCE * Math.abs(dy);

/**
 * A drag to the left, such as dx = -30, brings the next item.
 */
export const swipeDirection = (dx: number, dy: number) => {
  if (!isHorizontalDrag(dx, dy)) return undefined;
  return dx < 0 ? "next" : "prev";
};
