/*
 * Lays tiles side by side and wraps them onto further lines when the width runs out.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../../ui/primitives/Box";

export const TileRow = ({ children }: { children: ReactNode }) => <Box style={styles.row}>{children}</Box>;

const styles = StyleSheet.create({ row: { flexDirection: "row", flexWrap: "wrap", gap: 14 } });
