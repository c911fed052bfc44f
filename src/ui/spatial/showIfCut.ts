import { showFocused } from "./showFocused";

/** The parts of a television's height that the bar above the page takes, and a control that grows with the focus. */
const BAR = 1 / 7;
const GROWTH = 1 / 20;

/** How much of a card may lie below the edge, so that the page's heading stays in view. */
export const SOME = 1 / 4;

/** Brings a television's focused control into view, if more of it than `mayLack` can't be seen where the page stands. */
export const showIfCut = (element: HTMLElement, mayLack = 0) => {
  const { top, bottom, height } = element.getBoundingClientRect();
  const view = window.innerHeight;
  const isInView = top >= view * BAR && bottom - mayLack * height <= view * (1 - GROWTH);
  if (!isInView) showFocused(element, "down");
};
