import { type Band, type Control, controlsIn, isReachable, isShown } from "./controls";
import { type Direction, isSideways } from "./direction";
import { type Box, score } from "./score";

const GROUPS = "[data-focus-selected]";

/** How far beyond the window the first look goes, in window heights. */
const LOOK_AHEAD = 1;

/** The stretch of the page in which the next control is likely to stand. */
const nearBand = (from: Box, direction: Direction): Band => {
  const ahead = window.innerHeight * LOOK_AHEAD;
  if (direction === "down") return { top: from.top, bottom: Math.max(from.bottom, window.innerHeight) + ahead };
  if (direction === "up") return { top: Math.min(from.top, 0) - ahead, bottom: from.bottom };
  return { top: from.top - ahead, bottom: from.bottom + ahead };
};

/** The whole page in that direction; undefined where the near band already held all that makes sense. */
const farBand = (from: Box, direction: Direction): Band | undefined => {
  if (direction === "down") return { top: from.top, bottom: Number.POSITIVE_INFINITY };
  if (direction === "up") return { top: Number.NEGATIVE_INFINITY, bottom: from.bottom };
  return undefined;
};

/** The distance from which on the near band can't have shown a better control. */
const certainty = (from: Box, band: Band, direction: Direction) =>
  direction === "down"
    ? band.bottom - from.bottom
    : direction === "up"
      ? from.top - band.top
      : Number.POSITIVE_INFINITY;

interface Choice {
  element: HTMLElement;
  cost: number;
}

/** The lowest score whose element can be reached. Looks cost, so only the best are asked. */
const cheapest = (choices: Choice[], accepts: (element: HTMLElement) => boolean): Choice | undefined =>
  choices.sort((one, other) => one.cost - other.cost).find(({ element }) => accepts(element));

/** Groups of choices that a sideways move enters as one, landing on what is selected in them. */
const entryGroups = (scope: Element, focused: Element) =>
  [...scope.querySelectorAll<HTMLElement>(GROUPS)].filter((group) => !group.contains(focused) && isShown(group));

const enter = (group: HTMLElement, controls: Control[], scope: Element) => {
  const inside = controls.map(({ element }) => element).filter((element) => group.contains(element));
  const selected = inside.find((element) => element.getAttribute("aria-selected") === "true");
  return [selected, ...inside].find((element) => element && isReachable(element, scope));
};

const findIn = (band: Band, scope: Element, focused: HTMLElement, from: Box, direction: Direction) => {
  const controls = controlsIn(scope, band);
  const groups = isSideways(direction) ? entryGroups(scope, focused) : [];
  const targets = [
    ...controls.filter(({ element }) => !groups.some((group) => group.contains(element))),
    ...groups.map((element) => ({ element, box: element.getBoundingClientRect() as Box })),
  ];
  const choices: Choice[] = [];
  for (const { element, box } of targets) {
    const cost = score(from, box, direction);
    if (cost < Number.POSITIVE_INFINITY && !element.contains(focused)) choices.push({ element, cost });
  }
  const best = cheapest(choices, (element) => groups.includes(element) || isReachable(element, scope));
  if (!best || !groups.includes(best.element)) return best;
  const element = enter(best.element, controls, scope);
  return element && { ...best, element };
};

/** The control that lies best in a direction from the focused one. */
export const findTarget = (scope: Element, focused: HTMLElement, direction: Direction): HTMLElement | undefined => {
  const from = focused.getBoundingClientRect();
  const near = nearBand(from, direction);
  const best = findIn(near, scope, focused, from, direction);
  const far = farBand(from, direction);
  if (!far || (best && best.cost <= certainty(from, near, direction))) return best?.element;
  return findIn(far, scope, focused, from, direction)?.element;
};

/** Where the focus starts: the first control in view, else the first of all. */
export const firstControl = (scope: Element): HTMLElement | undefined => {
  const everywhere = { top: Number.NEGATIVE_INFINITY, bottom: Number.POSITIVE_INFINITY };
  const first = (band: Band) => controlsIn(scope, band).find(({ element }) => isReachable(element, scope))?.element;
  return first({ top: 0, bottom: window.innerHeight }) ?? first(everywhere);
};
