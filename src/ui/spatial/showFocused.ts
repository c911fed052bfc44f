import { isTizenBuild } from "../metrics/platform";
import { wantsLessMotion } from "../motion/useReducedMotion";
import { SIDE_PANE } from "./controls";
import { type Direction, isSideways } from "./direction";

const widthWithGap = (element: HTMLElement) => {
  const gap = element.parentElement ? Number.parseFloat(getComputedStyle(element.parentElement).columnGap) : 0;
  return Math.round(element.offsetWidth + (gap || 0));
};

/** Centres it in the pane alone; the pane stands at the page's top, which is where its lower end leads. */
const showInPane = (pane: Element, element: HTMLElement, behavior: ScrollBehavior) => {
  const view = pane.getBoundingClientRect();
  const box = element.getBoundingClientRect();
  // A television's pages are drawn larger than they are laid out.
  const drawnAt = view.height / (pane.clientHeight || 1) || 1;
  pane.scrollIntoView({ block: "end" });
  pane.scrollBy({ top: (box.top + box.bottom - view.top - view.bottom) / 2 / drawnAt, behavior });
};

/** The longest that a smooth scroll takes. */
const SCROLL_MS = 700;
let centredAt = -SCROLL_MS;

/** Brings a newly focused control into view; on TVs with what belongs to it, or one more beside it, and in the middle. */
export const showFocused = (element: HTMLElement, direction: Direction, isHurried = false) => {
  const tv = isTizenBuild();
  const behavior = isHurried || wantsLessMotion() ? "auto" : "smooth";
  const pane = tv && element.closest(SIDE_PANE);
  if (pane) return showInPane(pane, element, behavior);
  if (tv) {
    const margin = `${widthWithGap(element)}px`;
    element.style.scrollMarginLeft = margin;
    element.style.scrollMarginRight = margin;
  }
  const shown = (tv && element.closest("[data-shown-whole]")) || element;
  // A list beside a long page may have been left far above.
  const { top, bottom } = shown.getBoundingClientRect();
  const isBeyond = bottom < 0 || top > window.innerHeight;
  // The next move ends a smooth scroll, so one along the row has to lead the page on to the middle.
  const isOnItsWay = performance.now() - centredAt < SCROLL_MS;
  const centres = tv && (!isSideways(direction) || isBeyond || isOnItsWay);
  if (centres) centredAt = performance.now();
  shown.scrollIntoView({
    block: centres ? "center" : "nearest",
    inline: "nearest",
    behavior,
  });
};
