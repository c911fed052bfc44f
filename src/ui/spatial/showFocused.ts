import { isTizenBuild } from "../metrics/platform";
import { wantsLessMotion } from "../motion/useReducedMotion";
import { type Direction, isSideways } from "./direction";

const widthWithGap = (element: HTMLElement) => {
  const gap = element.parentElement ? Number.parseFloat(getComputedStyle(element.parentElement).columnGap) : 0;
  return Math.round(element.offsetWidth + (gap || 0));
};

/** Brings a newly focused control into view; on TVs with what belongs to it, or one more beside it, and in the middle. */
export const showFocused = (element: HTMLElement, direction: Direction, isHurried = false) => {
  const tv = isTizenBuild();
  if (tv) {
    const margin = `${widthWithGap(element)}px`;
    element.style.scrollMarginLeft = margin;
    element.style.scrollMarginRight = margin;
  }
  const shown = (tv && element.closest("[data-shown-whole]")) || element;
  // A list beside a long page may have been left far above.
  const { top, bottom } = shown.getBoundingClientRect();
  const isBeyond = bottom < 0 || top > window.innerHeight;
  shown.scrollIntoView({
    block: tv && (!isSideways(direction) || isBeyond) ? "center" : "nearest",
    inline: "nearest",
    behavior: isHurried || wantsLessMotion() ? "auto" : "smooth",
  });
};
