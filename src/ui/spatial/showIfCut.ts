import { canvasScale } from "../metrics/canvasScale";

/** The parts of a television's height that the bar above the page takes, and a control that grows with the focus. */
const BAR = 1 / 7;
const GROWTH = 1 / 20;

/** How much of a card may lie below the edge, so that the page's heading stays in view. */
export const SOME = 1 / 4;

/**
 * Brings a television's focused control into view, if more of it than `mayLack` can't be seen where the page stands. The
 * page moves no further than that: what stands above tells what it is about.
 */
export const showIfCut = (element: HTMLElement, mayLack = 0) => {
  const view = window.innerHeight / canvasScale();
  const { style, offsetHeight } = element;
  style.scrollMarginTop = `${view * BAR}px`;
  style.scrollMarginBottom = `${view * GROWTH - mayLack * offsetHeight}px`;
  element.scrollIntoView({ block: "nearest", inline: "nearest" });
  style.scrollMarginTop = "";
  style.scrollMarginBottom = "";
};
