/** How long after its last event a turn of the mouse wheel counts as over. */
export const WHEEL_IDLE_MS = 150;

let turnedAt = Number.NEGATIVE_INFINITY;
let watching = false;

const note = () => {
  turnedAt = Date.now();
};

type Page = {
  addEventListener?: (type: "wheel", listener: () => void, options: { passive: true; capture: true }) => void;
};

/** Follows the mouse wheel over the whole page. Does nothing when called again, or where there is no page. */
export const watchWheel = () => {
  if (watching) return;
  watching = true;
  // Capturing: a list may keep the event to itself.
  (globalThis as Page).addEventListener?.("wheel", note, { passive: true, capture: true });
};

export const wheelScrolling = () => Date.now() - turnedAt < WHEEL_IDLE_MS;
