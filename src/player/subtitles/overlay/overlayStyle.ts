import type { ViewStyle } from "react-native";

/** Covers the player, and lets presses through. */
export const overlayStyle: ViewStyle = {
  position: "absolute",
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
  overflow: "hidden",
  pointerEvents: "none",
};
