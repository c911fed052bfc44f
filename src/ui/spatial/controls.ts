import type { Edges } from "./score";
import { type Band, visitBand } from "./visitBand";

/** Everything that can take the focus. */
export const CONTROLS = [
  "a[href]",
  "button:not([disabled])",
  "input:not([disabled])",
  "textarea:not([disabled])",
  "[tabindex]:not([tabindex='-1'])",
].join(",");

/** What may have the focus: a press may have switched its own button off. */
export const FOCUSED = `${CONTROLS},[aria-disabled='true']`;

export type Control = {
  element: HTMLElement;
  box: Edges;
};

/** Choices that are entered as one, at what is selected among them. */
export const ENTRY_GROUP = "[data-focus-selected]";

/** A line that stands for the one control in it, so that the way up and down doesn't pass a switch at its far end. */
const CONTROL_LINE = "[data-control-line]";

/** The room that a control takes on the page. */
export const boxOf = (control: Element) => (control.closest(CONTROL_LINE) ?? control).getBoundingClientRect();

/** A list that scrolls by itself beside the page's content. */
export const SIDE_PANE = "[data-side-pane]";

const LEAST_SIZE = 2;

const isSized = ({ width, height }: DOMRect) => width >= LEAST_SIZE && height >= LEAST_SIZE;

export const isTextField = (element: Element | null): element is HTMLInputElement | HTMLTextAreaElement =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

/** A control inside another of its kind is reached through that one; text fields always stand for themselves. */
const isPartOfAnother = (element: Element, scope: Element) => {
  if (isTextField(element)) return false;
  const role = element.getAttribute("role");
  let outer = element.parentElement?.closest(CONTROLS);
  while (outer && outer !== scope && scope.contains(outer)) {
    if (outer.getAttribute("role") === role) return true;
    outer = outer.parentElement?.closest(CONTROLS);
  }
  return false;
};

/** Whether it stands on the page, if only faintly as yet. Costly: ask it only of an element about to be chosen. */
export const isThere = (element: Element) => {
  if (!isSized(element.getBoundingClientRect()) || element.closest("[aria-hidden='true']")) return false;
  const { visibility, display } = getComputedStyle(element);
  return visibility !== "hidden" && display !== "none";
};

/** Whether it can be seen, too. */
export const isShown = (element: Element) =>
  isThere(element) && !(Number.parseFloat(getComputedStyle(element).opacity) <= 0.05);

export const isReachable = (element: Element, scope: Element) => isShown(element) && !isPartOfAnother(element, scope);

/** The controls that stand in a band, in page order. A group that is entered as one is there with all it has. */
export const controlsIn = (scope: Element, band: Band): Control[] => {
  const found: Control[] = [];
  const add = (element: Element) => {
    const box = boxOf(element);
    const inBand = box.bottom > band.top && box.top < band.bottom;
    if (inBand && isSized(box)) found.push({ element: element as HTMLElement, box });
  };
  visitBand(scope, band, (element) => {
    if (element !== scope && element.matches(ENTRY_GROUP)) {
      for (const inner of element.querySelectorAll<HTMLElement>(CONTROLS)) {
        found.push({ element: inner, box: boxOf(inner) });
      }
      return false;
    }
    if (element === scope || !element.matches(CONTROLS)) return true;
    add(element);
    for (const inner of element.querySelectorAll(CONTROLS)) add(inner);
    return false;
  });
  return found;
};
