import { createContext, type RefObject } from "react";
import type { TapNode } from "../press/types";

/** The strip of cards that encloses a control; null outside a row. */
export const RowFocusContext = createContext<RefObject<TapNode | null> | null>(null);

/** Where the focus goes back to when a card's layer closes, or when the card itself goes. */
export type FocusReturn = {
  card?: RefObject<TapNode | null>;
  row?: RefObject<TapNode | null> | null;
};
