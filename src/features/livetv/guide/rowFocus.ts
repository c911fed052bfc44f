import type { ViewStyle } from "react-native";
import { focusOutline, nativeFocus } from "../../../ui/theme/focusLook";

/** The ring of a focused control that has neighbours on all sides: it lies within, where nothing cuts it off. */
export const rowFocus = (focused: boolean, color: string): ViewStyle[] => {
  const { borderColor } = nativeFocus(focused, color);
  return [
    borderColor ? { borderWidth: 2, borderStyle: "solid", borderColor } : {},
    focusOutline(focused, color, "within"),
  ];
};
