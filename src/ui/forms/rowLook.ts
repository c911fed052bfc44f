import type { ViewStyle } from "react-native";
import { radii } from "../theme/tokens";

/** One thing of a card with what can be done about it at its end. */
export const rowLook: ViewStyle = {
  flexDirection: "row",
  alignItems: "center",
  gap: 14,
  paddingHorizontal: 16,
  paddingVertical: 14,
  borderWidth: 1,
  borderRadius: radii.lg,
  borderColor: "rgba(255,255,255,0.08)",
  backgroundColor: "rgba(255,255,255,0.04)",
};

/** The same for what needs several lines. */
export const stackLook: ViewStyle = { ...rowLook, flexDirection: "column", alignItems: "stretch", gap: 10 };
