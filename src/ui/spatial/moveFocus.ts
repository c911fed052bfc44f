import { boxOf, type Control, FOCUSED, SIDE_PANE } from "./controls";
import { type Direction, isSideways } from "./direction";
import { findTarget, firstControl } from "./findTarget";
import { leftField } from "./leftField";
import { focusedElement } from "./scope";
import { type Edges, isAside } from "./score";
import { showFocused } from "./showFocused";

let waiting = false;

/** Whether the frame that shows the latest move of the focus is still to come. */
const isMoveDue = () => waiting;

const noteMove = () => {
  waiting = true;
  requestAnimationFrame(() =>
    setTimeout(() => {
      waiting = false;
    }),
  );
};

const isInView = (element: Element) => {
  const { top, bottom, left, right } = element.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight && right > 0 && left < window.innerWidth;
};

/** The page, and the bars over and beside it. */
const PARTS = "[role='main'],[role='banner'],[role='navigation']";

/** What a control stands in, from the innermost part out to the whole scope. */
const partsAround = (control: Element, scope: Element): Element[] => {
  const part = control.closest(PARTS);
  if (!part || part === scope || !scope.contains(part)) return [scope];
  return [part, ...partsAround(part.parentElement ?? scope, scope)];
};

const PAGE = "[role='main']";

/** Whether it stands in a bar beside the page, and so neither above nor below what is on it. */
const isBeside = (box: Edges, page: Element) => {
  const { left, right } = page.getBoundingClientRect();
  return box.right <= left || box.left >= right;
};

/** Whether the way leads from a bar to the window's nearer edge, beyond which the page may have more out of sight. */
const leadsOut = (bar: Edges, direction: Direction) =>
  bar.top + bar.bottom > window.innerHeight === (direction === "down");

/** A bar's far buttons come before a card that stands nearer below it. */
const findSideways = (focused: HTMLElement, scope: Element, direction: Direction) => {
  const page = focused.closest(PAGE);
  for (const part of partsAround(focused, scope)) {
    const target = findTarget(
      part,
      focused,
      direction,
      ({ element, box }) => !page || page.contains(element) || isBeside(box, page),
    );
    // Beyond the last button of the bar above the page, a row could have cards out of sight.
    if (target || part.matches("[role='banner']")) return target;
  }
  return undefined;
};

/** A page that scrolls under a bar has the bar's buttons in between its own. Its own come first. */
const findUpright = (focused: HTMLElement, scope: Element, direction: Direction) => {
  const page = focused.closest(PAGE);
  const pane = focused.closest(SIDE_PANE);
  const from = boxOf(focused);
  const leadsTo = ({ element, box }: Control) => {
    if (!page && element.closest(PAGE)) return !leadsOut(from, direction);
    // A list that scrolls by itself stands beside the rest of the page.
    if (!page || page.contains(element)) return element.closest(SIDE_PANE) === pane;
    // What stands far aside is no reason to leave the page for a bar.
    return !isBeside(box, page) && !isAside(from, box, direction);
  };
  for (const part of partsAround(focused, scope)) {
    const target = findTarget(part, focused, direction, leadsTo);
    if (target) return target;
  }
  return undefined;
};

/** What floats over the end of every page, far below the top of a long one. */
const FLOATING = "[data-floating-bars]";

const PAUSE_MS = 1000;
let pressedAt = -PAUSE_MS;

/** Up from the top leads around to the floating bars: but not whoever hurries up there. */
const findAround = (scope: Element, direction: Direction, hasPaused: boolean) => {
  const bars = direction === "up" && hasPaused && scope.querySelector(FLOATING);
  return bars ? firstControl(bars) : undefined;
};

/** Answers false when there is nothing to focus at all. */
export const moveFocus = (direction: Direction, layer: Element | undefined, isHeld = false): boolean => {
  // A held key repeats faster than a television draws, and would leave nothing but its last move to be seen.
  if (isHeld && isMoveDue()) return true;
  noteMove();
  const hasPaused = performance.now() - pressedAt > PAUSE_MS;
  pressedAt = performance.now();
  const scope = layer ?? document.body;
  const focused = focusedElement() ?? leftField();
  const control = focused?.closest(FOCUSED);
  if (!focused || !control || control === scope || !scope.contains(control)) {
    const first = firstControl(scope);
    first?.focus();
    return first !== undefined;
  }
  const find = isSideways(direction) ? findSideways : findUpright;
  const target = find(focused, scope, direction) ?? findAround(scope, direction, hasPaused);
  if (!target) {
    focused.focus();
    // A page may have opened at its top, with only a part of its last row in view.
    if (!isSideways(direction)) showFocused(focused, direction);
  } else {
    // A smooth scroll begins anew with each press, and would leave the focus of a held key out of sight.
    const isHurried = isHeld || !isInView(control);
    target.focus({ preventScroll: true });
    showFocused(target, direction, isHurried);
  }
  return true;
};
