import type { ViewStyle } from "react-native";
import { isTizenBuild, isWeb, nativeTV, onTV } from "../metrics/platform";
import { TV_FOCUS_SCALE } from "../metrics/tvMetrics";
import { web } from "./web";

/** A television's focus is white, to be seen from the couch: the accent tells there what is chosen. */
export const focusColor = (color: string) => (onTV() ? "#fff" : color);

/** How a native control shows its focus; in a page each component draws its own outline. */
export const nativeFocus = (focused: boolean, color: string): { borderColor?: string; scale: number } =>
  isWeb || !focused ? { scale: 1 } : { borderColor: focusColor(color), scale: nativeTV() ? TV_FOCUS_SCALE : 1 };

/** Where a focus ring lies: within a control whose surroundings would cut it off. */
type Place = "around" | "within";

const OUTLINE_OFFSET = { around: 3, within: -2 };
// Older televisions draw outlines with square corners, and shadows with those of the control.
const TV_RING = { around: "0 0 0 2px #0b0d12, 0 0 0 5px #fff", within: "inset 0 0 0 3px #fff" };

/** The ring that shows a page's focus. */
export const focusOutline = (focused: boolean, color: string, place: Place = "around") => {
  if (!focused) return web({ outline: "none" });
  return isTizenBuild()
    ? web({ outline: "none", boxShadow: TV_RING[place] })
    : web({ outline: `2px solid ${color}`, outlineOffset: OUTLINE_OFFSET[place] });
};

/** The border of what is lit; in a television's page the focus has its ring instead. */
export const litBorder = (color: string): ViewStyle =>
  isTizenBuild() ? focusOutline(true, color) : { borderColor: focusColor(color) };

/** The ring around whatever has the focus, on every platform. */
export const focusRing = (focused: boolean, color: string): ViewStyle | undefined => {
  if (isWeb) return focusOutline(focused, color);
  const { borderColor, scale } = nativeFocus(focused, color);
  return borderColor ? { borderWidth: 2, borderColor, transform: [{ scale }] } : undefined;
};
