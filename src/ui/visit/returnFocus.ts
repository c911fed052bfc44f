import { isTizenBuild } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { showFocused } from "../spatial/showFocused";

/** The parts of a television's height that the bar above the page takes, and a control that grows with the focus. */
const BAR = 1 / 7;
const GROWTH = 1 / 20;

const isInView = (element: HTMLElement) => {
  const { top, bottom } = element.getBoundingClientRect();
  return top >= window.innerHeight * BAR && bottom <= window.innerHeight * (1 - GROWTH);
};

/** Focuses a control of a page that stands as the user left it; a television's may have been on its way then. */
export const returnFocus = (node: TapNode) => {
  const element = node as HTMLElement;
  element.focus({ preventScroll: true });
  if (isTizenBuild() && !isInView(element)) showFocused(element, "down");
};
