import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Brand } from "../Brand";
import { LAYERS } from "../layers";

type PhoneHeaderProps = { left?: ReactNode; right?: ReactNode };

/** The row that phone screens put over their art. */
export const PhoneHeader = ({ left = <Brand height={30} />, right }: PhoneHeaderProps) => (
  <View style={styles.row} pointerEvents="box-none">
    {left}
    <View style={styles.gap} pointerEvents="none" />
    {right}
  </View>
);

const styles = StyleSheet.create({
  row: {
    position: "absolute",
    top: 14,
    left: 16,
    right: 16,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    zIndex: LAYERS.bar,
  },
  gap: { flex: 1 },
});
