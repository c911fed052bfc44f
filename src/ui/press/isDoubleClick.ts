import type { GestureResponderEvent } from "react-native";

/**
 * Whether a press is the second click of two in a row: whoever double-clicks out of habit has confirmed nothing. On a page
 * a press is a click, which counts those before it.
 */
export const isDoubleClick = ({ nativeEvent }: GestureResponderEvent) =>
  ((nativeEvent as { detail?: number }).detail ?? 0) > 1;
