import type { MouseEvent } from "react";

/** What each control said when one of several clicks in a row counted for it. */
let hit = new WeakMap<Element, string>();
/** Whether the last of them was one whose clicks all count. */
let hitEach = false;

const STATES = ["aria-pressed", "aria-checked", "aria-expanded"];

const read = (control: Element) =>
  [
    control.getAttribute("aria-label") ?? control.textContent,
    ...STATES.map((name) => control.getAttribute(name)),
  ].join();

/**
 * Many people double-click everything. Their second click counts only where it does what the first one did: not for what
 * has come up under the pointer since, nor for a button that now means something else. Whoever clicks on, as in a list
 * that moves up with each row removed, means what is there by then. Keys count each time.
 */
export const isMeant = ({ detail, currentTarget }: MouseEvent, eachClick: boolean) => {
  const now = read(currentTarget);
  const before = hit.get(currentTarget);
  const isOther = before === undefined ? detail === 2 : before !== now;
  if (detail > 1 && isOther && !(eachClick && hitEach)) return false;
  if (detail < 2) hit = new WeakMap();
  hit.set(currentTarget, now);
  hitEach = eachClick;
  return true;
};
