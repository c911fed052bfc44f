import type { RefObject } from "react";
import type { RowScroll } from "./focusScroll";

/** Lets a native TV's row of cards follow the focus. In browsers the page does that itself. */
export const useRowScroll = (
  _list: RefObject<object | null>,
  _offset: RefObject<number>,
  _on: boolean,
  _margin: number,
): RowScroll => ({});
