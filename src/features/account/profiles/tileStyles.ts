import { StyleSheet } from "react-native";

/** What all tiles of the picker share. */
export const tileStyles = StyleSheet.create({
  item: { alignItems: "center", gap: 12 },
  key: { flexDirection: "column", gap: 12, paddingHorizontal: 10, borderRadius: 22 },
});
