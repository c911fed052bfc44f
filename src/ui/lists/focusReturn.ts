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

/** Focuses the card or, once that is gone, a card of its row that is in view. */
export const giveFocusBack = ({ card, row }: FocusReturn, options?: FocusOptions) => {
  const element = elementOf(card);
  if (element) return element.focus(options);
  const strip = elementOf(row);
  if (!strip) return;
  const view = strip.getBoundingClientRect();
  const cards = [...strip.querySelectorAll<HTMLElement>("[role='link']")];
  const inView = cards.find((other) => {
    const { left, right } = other.getBoundingClientRect();
    return right > view.left && left < view.right;
  });
  (inView ?? cards[0])?.focus(options);
};

/** Keeps the focus in a row whose focused card is about to go. */
export const focusRowLater = (row: FocusReturn["row"]) => {
  setTimeout(() => giveFocusBack({ row }));
};
