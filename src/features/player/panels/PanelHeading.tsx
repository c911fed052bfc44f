/*
 * Draws a panel's title in small spaced type and exposes it to screen readers as a heading of
 * level 2.
 */
import { StyleSheet } from "react-native";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const PanelHeading = ({ children }: { children: string }) => (
  <T mono size={11} weight="700" color={colors.textSoft} role="heading" aria-level={2} style={styles.heading}>
    {children}
  </T>
);

const styles = StyleSheet.create({ heading: { letterSpacing: 1.4 } });
