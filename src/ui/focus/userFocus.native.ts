import { nativeTV } from "../metrics/platform";
import { addRemoteListener } from "../press/remoteKeys";
import { lastFocused } from "./lastFocused";

const MOVES = /^(long|swipe)?(up|down|left|right)$/i;

/**
 * Calls back at each key that moves the focus. Televisions tell of the select key only after it has done its work, when
 * what it leads to may have opened.
 */
export const listenToKeys = (onKey: () => void) => {
  if (!nativeTV()) return;
  addRemoteListener(({ eventType }) => {
    if (MOVES.test(eventType)) onKey();
  });
};

/** Whether the control that took the focus last is still there. */
export const hasFocus = () => Boolean(lastFocused()?.current);
