import { focusVisible } from "../focus/focusVisible";
import { isTizenBuild } from "../metrics/platform";
import { CONTROLS } from "../spatial/controls";

/** Whether somebody goes from one control to the next by keys. A remote has nothing else, and needs no more time. */
export const usesKeys = () => {
  const focused = document.activeElement;
  return !isTizenBuild() && focused?.matches(CONTROLS) === true && focusVisible(focused);
};

/** Pages aren't told whether somebody hears them. */
export const useScreenReader = () => false;
