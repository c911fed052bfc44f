import { requestFocus } from "../focus/requestFocus";
import { nativeTV } from "../metrics/platform";
import type { FocusReturn } from "./rowFocus";

/** Whether the card has a focus that the user sees: on televisions always, on phones never. */
export const holdsFocus = (_from: FocusReturn) => nativeTV();

/** Focuses the card or, once that is gone, its row. */
export const giveFocusBack = ({ card, row }: FocusReturn) => {
  const node = card?.current ?? row?.current;
  if (node) requestFocus(node);
};

/** Keeps the focus in a row whose focused card is about to go. */
export const focusRowLater = (row: FocusReturn["row"]) => {
  requestAnimationFrame(() => requestAnimationFrame(() => giveFocusBack({ row })));
};
