/*
 * Styles a thin rounded track that clips a quarter-wide bar.
 */
import { StyleSheet } from "react-native";

export const scanBarStyles = StyleSheet.create({
  track: { height: 4, borderRadius: 2, overflow: "hidden", backgroundColor: "rgba(255,255,255,0.1)" },
  bar: { width: "25%", height: 4, borderRadius: 2 },
});
