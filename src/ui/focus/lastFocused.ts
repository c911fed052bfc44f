import type { RefObject } from "react";
import type { TapNode } from "../press/types";

type Control = RefObject<TapNode | null>;

// Native devices don't tell which control has the focus.
let last: Control | undefined;

export const noteFocus = (control: Control) => {
  last = control;
};

/** The control that took the focus last; its `current` is null once it has gone. */
export const lastFocused = () => last;
