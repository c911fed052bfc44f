import { CONTROLS } from "./controls";
import type { Direction } from "./direction";
import { findTarget, firstControl } from "./findTarget";
import { focusedElement } from "./scope";
import { showFocused } from "./showFocused";

const isInView = (element: Element) => {
  const { top, bottom, left, right } = element.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight && right > 0 && left < window.innerWidth;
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
  // The bar over a page stays where it is while the page scrolls, and would come in between what is on the page.
  const page = focused.closest("[role='main']");
  const onPage = page && scope.contains(page) ? findTarget(page, focused, direction) : undefined;
  const target = onPage ?? findTarget(scope, focused, direction);
  if (target) {
    // A smooth scroll begins anew with each press, and would leave the focus of a held key out of sight.
    const isHurried = isHeld || !isInView(control);
    target.focus({ preventScroll: true });
    showFocused(target, direction, isHurried);
  }
  return true;
};
