import { canvasScale } from "../metrics/canvasScale";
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

/** Shows it with as much as there is room for of what stands above it in its part of the page. */
const showWithPart = (part: Element, element: HTMLElement, behavior: ScrollBehavior) => {
  const page = element.closest("[role='main']") ?? document.documentElement;
  const { scrollPaddingTop, scrollPaddingBottom } = getComputedStyle(page);
  const barsRoom = (Number.parseFloat(scrollPaddingTop) || 0) + (Number.parseFloat(scrollPaddingBottom) || 0);
  const above = (element.getBoundingClientRect().top - part.getBoundingClientRect().top) / canvasScale();
  element.style.scrollMarginTop = `${Math.min(above, page.clientHeight - barsRoom - element.offsetHeight)}px`;
  element.scrollIntoView({ block: "nearest", inline: "nearest", behavior });
  element.style.scrollMarginTop = "";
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
  const part = tv && element.closest("[data-shown-whole]");
  if (part) return showWithPart(part, element, behavior);
  // A list beside a long page may have been left far above.
  const { top, bottom } = element.getBoundingClientRect();
  const isBeyond = bottom < 0 || top > window.innerHeight;
  // The next move ends a smooth scroll, so one along the row has to lead the page on to the middle.
  const isOnItsWay = performance.now() - centredAt < SCROLL_MS;
  const centres = tv && (!isSideways(direction) || isBeyond || isOnItsWay);
  if (centres) centredAt = performance.now();
  element.scrollIntoView({
    block: centres ? "center" : "nearest",
    inline: "nearest",
    behavior,
  });
};
