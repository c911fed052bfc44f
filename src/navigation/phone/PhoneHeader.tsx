/*
 * Lays a row over the top of a screen, 14 below the safe area, with a stretching gap that pushes
 * its two sides apart. Presses between them reach what lies below.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { Brand } from "../Brand";
import { LAYERS } from "../layers";

/**
 * Leaving out `left` shows the brand; null keeps that side empty.
 */
type PhoneHeaderProps = { left?: ReactNode; right?: ReactNode };

/** The row that phone screens put over their art. */
export const PhoneHeader = ({ left = <Brand height={30} />, right }: PhoneHeaderProps) => (
  <View style={[styles.row, { top: 14 + useSafeArea().top }]} pointerEvents="box-none">
    {left}
    <View style={styles.gap} pointerEvents="none" />
    {right}
  </View>
);

const styles = StyleSheet.create({
  row: {
    position: "absolute",
    left: 16,
    right: 16,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    zIndex: LAYERS.bar,
  },
  gap: { flex: 1 },
});
