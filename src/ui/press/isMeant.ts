import type { MouseEvent } from "react";

/** What a control said when the first of several clicks in a row hit it. */
let hit = new WeakMap<Element, string>();

const STATES = ["aria-pressed", "aria-checked", "aria-expanded"];

const read = (control: Element) =>
  [
    control.getAttribute("aria-label") ?? control.textContent,
    ...STATES.map((name) => control.getAttribute(name)),
  ].join();

/**
 * Many people double-click everything. Their second click counts only where it does what the first one did: not for what
 * has come up under the pointer since, nor for a button that now means something else. Keys count each time.
 */
export const isMeant = ({ detail, currentTarget }: MouseEvent, eachClick: boolean) => {
  const now = read(currentTarget);
  if (detail > 1) return eachClick ? hit.has(currentTarget) : hit.get(currentTarget) === now;
  hit = new WeakMap([[currentTarget, now]]);
  return true;
};
