import type { Box } from "./score";

/** Everything that can take the focus. */
export const CONTROLS = [
  "a[href]",
  "button:not([disabled])",
  "input:not([disabled])",
  "textarea:not([disabled])",
  "[tabindex]:not([tabindex='-1'])",
].join(",");

export interface Control {
  element: HTMLElement;
  box: Box;
}

/** A stretch of the window's height; it may reach beyond the window. */
export interface Band {
  top: number;
  bottom: number;
}

const LEAST_SIZE = 2;

const isText = (element: Element) => element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

/** A control inside another of its kind is reached through that one; text fields always stand for themselves. */
const isPartOfAnother = (element: Element, scope: Element) => {
  if (isText(element)) return false;
  const role = element.getAttribute("role");
  let outer = element.parentElement?.closest(CONTROLS);
  while (outer && outer !== scope && scope.contains(outer)) {
    if (outer.getAttribute("role") === role) return true;
    outer = outer.parentElement?.closest(CONTROLS);
  }
  return false;
};

/** Whether it can be seen. Costly: ask it only of an element about to be chosen. */
export const isShown = (element: Element) => {
  const { width, height } = element.getBoundingClientRect();
  if (width < LEAST_SIZE || height < LEAST_SIZE || element.closest("[aria-hidden='true']")) return false;
  const style = getComputedStyle(element);
  return style.visibility !== "hidden" && style.display !== "none" && !(Number.parseFloat(style.opacity) <= 0.05);
};

export const isReachable = (element: Element, scope: Element) => isShown(element) && !isPartOfAnother(element, scope);

/**
 * The controls that stand in a band, in page order. Rows beyond it cost one look at their box, whatever they hold:
 * on a TV's home there are twenty of them, and two in view.
 */
export const controlsIn = (scope: Element, band: Band): Control[] => {
  const found: Control[] = [];
  const add = (element: Element) => {
    const box = element.getBoundingClientRect();
    const inBand = box.bottom > band.top && box.top < band.bottom;
    const sized = box.right - box.left >= LEAST_SIZE && box.bottom - box.top >= LEAST_SIZE;
    if (inBand && sized) found.push({ element: element as HTMLElement, box });
  };
  const visit = (element: Element) => {
    const { top, height } = element.getBoundingClientRect();
    // What an element scrolls, and what hangs out of it, counts as its own.
    const reach = Math.max(height, element.scrollHeight);
    if (reach > 0 && (top + reach < band.top || top > band.bottom)) return;
    if (element !== scope && element.matches(CONTROLS)) add(element);
    if (reach > window.innerHeight) for (const child of element.children) visit(child);
    else for (const control of element.querySelectorAll(CONTROLS)) add(control);
  };
  visit(scope);
  return found;
};
