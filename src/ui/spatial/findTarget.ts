import { boxOf, type Control, controlsIn, isReachable, SIDE_PANE } from "./controls";
import { type Direction, isSideways } from "./direction";
import { type Target, withEntryGroups } from "./entryGroups";
import { type Edges, FAR_OFF, score } from "./score";
import type { Band } from "./visitBand";

const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight + 1 && /auto|scroll/.test(getComputedStyle(element).overflowY);

/**
 * Whether a list that scrolls by itself has the control out of its view: in its place, something else of the page is to
 * be seen. From within the list it can be reached all the same.
 */
const isCutOff = (control: Element, focused: Element) => {
  const { top, bottom } = control.getBoundingClientRect();
  for (let around = control.parentElement; around && !around.contains(focused); around = around.parentElement) {
    const view = around.getBoundingClientRect();
    if ((bottom <= view.top || top >= view.bottom) && scrolls(around)) return true;
  }
  return false;
};

type Search = {
  band: Band;
  /** Nothing outside the band can score lower than this. */
  certain: number;
};

/** Where to look: near the view first, and only upwards and downwards on through the whole page. */
const searches = (from: Edges, direction: Direction): Search[] => {
  const view = window.innerHeight;
  const infinity = Number.POSITIVE_INFINITY;
  if (isSideways(direction)) {
    return [{ band: { top: from.top - view / 2, bottom: from.bottom + view / 2 }, certain: infinity }];
  }
  if (direction === "down") {
    const bottom = Math.max(from.bottom, view) + view / 4;
    return [
      { band: { top: from.top, bottom }, certain: bottom - from.bottom },
      { band: { top: from.top, bottom: infinity }, certain: infinity },
    ];
  }
  const top = Math.min(from.top, 0) - view / 4;
  return [
    { band: { top, bottom: from.bottom }, certain: from.top - top },
    { band: { top: -infinity, bottom: from.bottom }, certain: infinity },
  ];
};

/** The best that can be reached. Whether something can be seen is costly to know, so only the best are asked. */
const pick = (targets: Target[], focused: Element, direction: Direction, scope: Element) => {
  const from = boxOf(focused);
  const limit = focused.closest(SIDE_PANE) ? Number.POSITIVE_INFINITY : FAR_OFF;
  const ranked = targets
    .map(({ box, landings }) => ({ landings, cost: score(from, box, direction) }))
    .filter(({ cost }) => cost < limit)
    .sort((one, other) => one.cost - other.cost);
  for (const { landings, cost } of ranked) {
    const element = landings.find((landing) => isReachable(landing, scope) && !isCutOff(landing, focused));
    if (element) return { element, cost };
  }
  return undefined;
};

/** The control that lies best in a direction from the focused one, among those that `leadsTo` admits. */
export const findTarget = (
  scope: Element,
  focused: HTMLElement,
  direction: Direction,
  leadsTo: (control: Control) => boolean = () => true,
): HTMLElement | undefined => {
  const from = boxOf(focused);
  for (const { band, certain } of searches(from, direction)) {
    const controls = controlsIn(scope, band).filter(
      (control) => !control.element.contains(focused) && leadsTo(control),
    );
    const targets = isSideways(direction)
      ? withEntryGroups(controls, focused)
      : controls.map(({ element, box }) => ({ box, landings: [element] }));
    const best = pick(targets, focused, direction, scope);
    if (best && best.cost <= certain) return best.element;
  }
  return undefined;
};

/** Where the focus starts: the first control in view, else the first of all. */
export const firstControl = (scope: Element): HTMLElement | undefined => {
  const inView = { top: 0, bottom: window.innerHeight };
  const anywhere = { top: Number.NEGATIVE_INFINITY, bottom: Number.POSITIVE_INFINITY };
  for (const band of [inView, anywhere]) {
    const first = controlsIn(scope, band).find(({ element }) => isReachable(element, scope));
    if (first) return first.element;
  }
  return undefined;
};
