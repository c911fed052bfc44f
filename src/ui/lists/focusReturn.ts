import { focusGrants } from "../focus/focusGrants";
import { focusVisible } from "../focus/focusVisible";
import type { FocusReturn } from "./rowFocus";

const elementOf = (ref: FocusReturn["row"]) => {
  const element = ref?.current as unknown as HTMLElement | null | undefined;
  return element?.isConnected ? element : undefined;
};

/** Whether the card has a focus that the user sees, and not only one that a click left behind. */
export const holdsFocus = ({ card }: FocusReturn) => {
  const element = elementOf(card);
  return element !== undefined && element === document.activeElement && focusVisible(element);
};

const cardInView = (strip: HTMLElement) => {
  const view = strip.getBoundingClientRect();
  const cards = [...strip.querySelectorAll<HTMLElement>("[role='link']")];
  const inView = cards.find((other) => {
    const { left, right } = other.getBoundingClientRect();
    return right > view.left && left < view.right;
  });
  return inView ?? cards[0];
};

/** Focuses the card or, once that is gone, a card of its row that is in view. Answers false when the row is gone, too. */
export const giveFocusBack = ({ card, row }: FocusReturn, options?: FocusOptions) => {
  const strip = elementOf(row);
  const element = elementOf(card) ?? (strip && cardInView(strip));
  element?.focus(options);
  return element !== undefined;
};

/** Keeps the focus in a row whose focused card is about to go. */
export const focusRowLater = (row: FocusReturn["row"]) => {
  focusGrants.claim({ kind: "row", take: () => giveFocusBack({ row }) });
};

/** Focuses a card in view. Answers whether it could. */
export const focusFirstCard = (row: FocusReturn["row"]) => {
  const strip = elementOf(row);
  if (!strip) return false;
  const { top, bottom } = strip.getBoundingClientRect();
  if (bottom < 0 || top >= window.innerHeight) return false;
  // What stands above the cards tells what page it is, and stays in view.
  return giveFocusBack({ row }, { preventScroll: true });
};
