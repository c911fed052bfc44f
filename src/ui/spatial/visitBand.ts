import { canvasScale } from "../metrics/canvasScale";

/** A stretch of the window's height; it may reach beyond the window. */
export type Band = {
  top: number;
  bottom: number;
};

const isBeyond = (element: Element, { top, bottom, height }: DOMRect, band: Band) => {
  if (top <= band.bottom && bottom >= band.top) return false;
  // What an element scrolls and what hangs out of it counts as its own; one without any height may hold anything.
  const reach = Math.max(height, element.scrollHeight * canvasScale());
  if (reach === 0 || (top <= band.bottom && top + reach >= band.top)) return false;
  // A page that still scrolls after the focus has it outside of its box, and what is next to it, too.
  return !element.contains(document.activeElement);
};

/**
 * Walks through what stands in a band, in page order; `visit` says whether to go into an element. What lies beyond the
 * band costs one look, whatever it holds: of the twenty rows on a TV's home, two are in view.
 */
export const visitBand = (root: Element, band: Band, visit: (element: Element, box: DOMRect) => boolean) => {
  const box = root.getBoundingClientRect();
  if (isBeyond(root, box, band) || !visit(root, box)) return;
  for (let child = root.firstElementChild; child; child = child.nextElementSibling) visitBand(child, band, visit);
};
