import type { MouseEvent } from "react";

/** What a control said when the first click of a double click hit it. */
let hit = new WeakMap<Element, string>();
/** Whether it was one whose clicks all count. */
let hitEach = false;

const STATES = ["aria-pressed", "aria-checked", "aria-expanded"];

const read = (control: Element) =>
  [
    control.getAttribute("aria-label") ?? control.textContent,
    ...STATES.map((name) => control.getAttribute(name)),
  ].join();

/**
 * Many people double-click everything. Their second click counts only where it does what the first one did: not for what
 * has come up under the pointer since, nor for a button that now means something else. Whoever clicks on means it, as
 * in a list that moves up with each row removed. Keys count each time.
 */
export const isMeant = ({ detail, currentTarget }: MouseEvent, eachClick: boolean) => {
  const now = read(currentTarget);
  if (detail === 2) return eachClick ? hitEach : hit.get(currentTarget) === now;
  hit = new WeakMap([[currentTarget, now]]);
  hitEach = eachClick;
  return true;
};
