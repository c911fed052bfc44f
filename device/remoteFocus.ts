type Box = { left: number; right: number; top: number; bottom: number };

const gap = (from: Box, to: Box, direction: string) =>
  ({ up: from.top - to.bottom, down: to.top - from.bottom, left: from.left - to.right, right: to.left - from.right })[
    direction
  ] ?? 0;

const aside = (from: Box, to: Box, direction: string) => {
  const across = direction === "up" || direction === "down";
  const [start, end, otherStart, otherEnd] = across
    ? [from.left, from.right, to.left, to.right]
    : [from.top, from.bottom, to.top, to.bottom];
  return Math.max(0, otherStart - end, start - otherEnd);
};

const CONTROLS = '[tabindex="0"], button:not([disabled]), input:not([disabled]), a[href]';

/** A view that is asked to take a TV's focus hands it on to the first control in it. */
export const takeFocus = (view: HTMLElement) =>
  (view.matches(CONTROLS) ? view : view.querySelector<HTMLElement>(CONTROLS))?.focus();

/** A line that guides the focus to the one control in it is found as a whole. */
const boxOf = (control: Element) => (control.closest("[data-control-line]") ?? control).getBoundingClientRect();

/** Moves the focus as a TV would: to what lies nearest in the arrow's direction. Answers whether it moved. */
export const moveFocus = (direction: string) => {
  const current = document.activeElement;
  // What opens above a screen is a window of its own on a device.
  const top = [...document.querySelectorAll("[aria-modal='true']")].at(-1) ?? document;
  const all = [...top.querySelectorAll<HTMLElement>(CONTROLS)];
  if (!current || current === document.body) return focus(all.find((element) => element.offsetWidth > 0));
  const trap = current.closest(`[data-traps~="${direction}"]`);
  const from = boxOf(current);
  let best: HTMLElement | undefined;
  let bestCost = Number.POSITIVE_INFINITY;
  for (const element of all) {
    if (element === current || (trap && !trap.contains(element))) continue;
    const to = boxOf(element);
    const distance = gap(from, to, direction);
    if (!to.width || distance < -1) continue;
    const cost = Math.max(0, distance) + 3 * aside(from, to, direction);
    if (cost < bestCost) [best, bestCost] = [element, cost];
  }
  return focus(best);
};

const focus = (element?: HTMLElement) => {
  element?.focus();
  element?.scrollIntoView({ block: "nearest", inline: "nearest" });
  return Boolean(element);
};
