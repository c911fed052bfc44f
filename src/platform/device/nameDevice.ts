/*
 * Names the browser and its system; several touch points give away an iPad.
 */
import { describeBrowser } from "./describeBrowser";
import type { NamedDevice } from "./types";

export const nameDevice = (): NamedDevice => describeBrowser(navigator.userAgent, navigator.maxTouchPoints > 1);
