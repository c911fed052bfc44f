import type { ViewStyle } from "react-native";
import { isWeb, nativeTV } from "../metrics/platform";
import { TV_FOCUS_SCALE } from "../metrics/tvMetrics";
import type { PressState } from "../press/types";
import { web } from "./web";

export const isFocused = ({ focused }: Partial<PressState>) => focused === true;

/** How a native control shows its focus; in a page each component draws its own outline. */
export const nativeFocus = (focused: boolean, color: string): { borderColor?: string; scale: number } =>
  isWeb || !focused ? { scale: 1 } : { borderColor: color, scale: nativeTV() ? TV_FOCUS_SCALE : 1 };

export const focusRing = (focused: boolean, color: string): ViewStyle | undefined => {
  const { borderColor, scale } = nativeFocus(focused, color);
  return borderColor ? { borderWidth: 2, borderColor, transform: [{ scale }] } : undefined;
};

/** The outline that shows a page's focus, 3 pixels outside the control. */
export const focusOutline = (focused: boolean, color: string) =>
  web(focused ? { outline: `2px solid ${color}`, outlineOffset: 3 } : { outline: "none" });
