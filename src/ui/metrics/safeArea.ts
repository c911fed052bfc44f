import type { Insets } from "./insets";
import { onTV } from "./platform";
import { useWindowSize } from "./useWindowSize";

const SIDES = ["top", "right", "bottom", "left"] as const;

/** Only styles know them, so a property of the page is set to each and read back. */
const readInsets = () => {
  const { documentElement: root } = document;
  for (const side of SIDES) root.style.setProperty(`--vm-safe-${side}`, `env(safe-area-inset-${side}, 0px)`);
  const styles = getComputedStyle(root);
  const read = (side: string) => Number.parseFloat(styles.getPropertyValue(`--vm-safe-${side}`)) || 0;
  return Object.fromEntries(SIDES.map((side) => [side, read(side)])) as Insets;
};

// Read once for each size of the window: they change when a phone is turned, and every card of a page may ask.
let held: { width: number; height: number; insets: Insets } | undefined;

/** Some phones tell them only once the page is drawn, or later than the window's new size. */
const watchInsets = () => {
  const probe = document.createElement("div");
  // Twice the one side: else a phone turned upside down would change nothing.
  const sum = (one: string, other: string) => `calc(2 * env(safe-area-inset-${one}) + env(safe-area-inset-${other}))`;
  Object.assign(probe.style, { position: "fixed", visibility: "hidden", pointerEvents: "none" });
  Object.assign(probe.style, { width: sum("left", "right"), height: sum("top", "bottom") });
  document.body.append(probe);
  new ResizeObserver(() => {
    const known = held?.insets;
    if (!known || SIDES.every((side) => known[side] === readInsets()[side])) return;
    held = undefined;
    // Whoever measures the window looks again.
    (window.visualViewport ?? window).dispatchEvent(new Event("resize"));
  }).observe(probe);
};

let watched = false;

/** A television's page keeps from the edges by itself (`useTvSafeArea`). */
const NONE: Insets = { top: 0, right: 0, bottom: 0, left: 0 };

export const useSafeArea = (): Insets => {
  const { width, height } = useWindowSize();
  if (onTV()) return NONE;
  if (held?.width !== width || held.height !== height) held = { width, height, insets: readInsets() };
  if (!watched) watchInsets();
  watched = true;
  return held.insets;
};
