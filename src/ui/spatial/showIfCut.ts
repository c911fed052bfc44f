import { showFocused } from "./showFocused";

/** The parts of a television's height that the bar above the page takes, and a control that grows with the focus. */
const BAR = 1 / 7;
const GROWTH = 1 / 20;

const isInView = (element: HTMLElement) => {
  const { top, bottom } = element.getBoundingClientRect();
  return top >= window.innerHeight * BAR && bottom <= window.innerHeight * (1 - GROWTH);
};

/** Brings a television's focused control into view, unless it can be seen whole where the page stands. */
export const showIfCut = (element: HTMLElement) => {
  if (!isInView(element)) showFocused(element, "down");
};
