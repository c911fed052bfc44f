import type { RefObject } from "react";
import type { TapNode } from "../press/types";

/** Native TVs choose by themselves. */
export const useFirstFocus = (_cards: RefObject<TapNode | null>, _shown: boolean) => {};
