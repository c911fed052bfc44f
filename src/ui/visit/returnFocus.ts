import { isTizenBuild } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { showIfCut } from "../spatial/showIfCut";

/** Focuses a control of a page that stands as the user left it; a television's may have been on its way then. */
export const returnFocus = (node: TapNode) => {
  const element = node as HTMLElement;
  element.focus({ preventScroll: true });
  if (isTizenBuild()) showIfCut(element);
};
