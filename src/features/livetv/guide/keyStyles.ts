import { StyleSheet } from "react-native";

/** Small buttons within a channel's row, where whole keycaps would outweigh the programmes. */
export const keyStyles = StyleSheet.create({
  small: { width: 36, height: 36, borderRadius: 10, alignItems: "center", justifyContent: "center", flexShrink: 0 },
  hovered: { backgroundColor: "rgba(255,255,255,0.12)" },
});
