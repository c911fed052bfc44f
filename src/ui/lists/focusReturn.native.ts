import { focusGrants } from "../focus/focusGrants";
import { requestFocus } from "../focus/requestFocus";
import { nativeTV } from "../metrics/platform";
import type { FocusReturn } from "./rowFocus";

/** Whether the card has a focus that the user sees: on televisions always, on phones never. */
export const holdsFocus = (_from: FocusReturn) => nativeTV();

/** Focuses the card or, once that is gone, its row. Answers false when that is gone, too. */
export const giveFocusBack = ({ card, row }: FocusReturn) => {
  const node = card?.current ?? row?.current;
  if (node) requestFocus(node);
  return Boolean(node);
};

/** Keeps the focus in a row whose focused card is about to go, and with it the focus, which the platform then moves. */
export const focusRowLater = (row: FocusReturn["row"]) => {
  requestAnimationFrame(() => focusGrants.claim({ kind: "row", take: () => giveFocusBack({ row }) }));
};

/** Focuses the first card, whatever the platform has chosen. Answers whether it could. */
export const focusFirstCard = (row: FocusReturn["row"]) => giveFocusBack({ row });
