/*
 * Draws the small spaced heading of a metrics card; it doesn't change the case, so callers pass
 * capitals.
 */
import { StyleSheet } from "react-native";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const CardLabel = ({ children }: { children: string }) => (
  <T role="heading" aria-level={2} mono size={11} weight="700" color={colors.muted} lines={1} style={styles.label}>
    {children}
  </T>
);

const styles = StyleSheet.create({ label: { letterSpacing: 1 } });
