import { createFocusGrants } from "./createFocusGrants";
import { hasFocus, listenToKeys } from "./userFocus";

/** The app's only one. */
export const focusGrants = createFocusGrants({ listenToKeys, hasFocus });
