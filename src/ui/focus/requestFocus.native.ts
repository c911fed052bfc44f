import type { TapNode } from "../press/types";

/** A television's focus has a system of its own, which plain `focus` doesn't reach. */
export const requestFocus = (node: TapNode & { requestTVFocus?: () => void }) => {
  if (node.requestTVFocus) node.requestTVFocus();
  else node.focus();
};
