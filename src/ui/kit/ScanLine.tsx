/*
 * Sets a ScanBar beside its caption in one status row. Screen readers get the label as it was
 * passed, since only the visible text is put in capitals.
 */
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";
import { ScanBar } from "./ScanBar";

/** Tells that something is being looked for. */
export const ScanLine = ({ label, width = 140 }: { label: string; width?: number }) => (
  <Box role="status" aria-label={label} style={styles.row}>
    <ScanBar width={width} />
    <T mono size={10} weight="700" color={colors.muted} style={styles.label}>
      {label.toUpperCase()}
    </T>
  </Box>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  label: { letterSpacing: 1.1 },
});
