import { CONTROLS } from "./controls";
import { type Direction, isSideways } from "./direction";
import { findTarget, firstControl } from "./findTarget";
import { focusedElement } from "./scope";
import { LAST_RESORT } from "./score";
import { showFocused } from "./showFocused";

const isInView = (element: Element) => {
  const { top, bottom, left, right } = element.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight && right > 0 && left < window.innerWidth;
};

/** The page, and the bars over and beside it. */
const PARTS = "[role='main'],[role='banner'],[role='navigation']";

/** Whether it stands in a bar beside the page, and so neither above nor below what is on it. */
const isBeside = (control: Element, page: Element) => {
  const { left, right } = page.getBoundingClientRect();
  const box = control.getBoundingClientRect();
  return box.right <= left || box.left >= right;
};

/**
 * What lies in a direction, in the innermost part that has something there. By distance alone a card below a bar comes
 * before the keys at its far end, and a page that scrolls under a bar has the bar's keys in between its own.
 */
const findAround = (focused: HTMLElement, scope: Element, direction: Direction) => {
  const parts = [scope];
  let part = focused.closest(PARTS);
  while (part && part !== scope && scope.contains(part)) {
    parts.splice(-1, 0, part);
    part = part.parentElement?.closest(PARTS) ?? null;
  }
  const page = parts.find((part) => part.matches("[role='main']"));
  for (const part of parts) {
    const target = findTarget(part, focused, direction, LAST_RESORT);
    if (target && (isSideways(direction) || !page || !isBeside(target, page))) return target;
    // Beyond the last key of the bar above the page, a row could have cards out of sight.
    if (isSideways(direction) && part.matches("[role='banner']")) return undefined;
  }
  // What stands far aside is better than nothing, but no reason to leave the page for a bar.
  return findTarget(page ?? scope, focused, direction);
};

/** Answers false when there is nothing to focus at all. */
export const moveFocus = (direction: Direction, layer: Element | undefined, isHeld = false): boolean => {
  const scope = layer ?? document.body;
  const focused = focusedElement();
  const control = focused?.closest(CONTROLS);
  if (!focused || !control || control === scope || !scope.contains(control)) {
    const first = firstControl(scope);
    first?.focus();
    return first !== undefined;
  }
  const target = findAround(focused, scope, direction);
  if (target) {
    // A smooth scroll begins anew with each press, and would leave the focus of a held key out of sight.
    const isHurried = isHeld || !isInView(control);
    target.focus({ preventScroll: true });
    showFocused(target, direction, isHurried);
  }
  return true;
};
