/*
 * Sets one line of small, spaced, monospaced text in a row, with an optional coloured dot in front
 * that also glows on the web. The text shrinks beside the dot, which keeps its 8 by 8 size.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";

type EyebrowProps = {
  children: ReactNode;
  color?: string;
  /** The colour of a glowing dot before the text. */
  dot?: string;
  /**
   * Applied after the row's own style, so it can override the gap or alignment.
   */
  style?: StyleProp<ViewStyle>;
};

/** The small line above a title or a group. */
export const Eyebrow = ({ children, color = colors.muted, dot, style }: EyebrowProps) => (
  <Box style={[styles.row, style]}>
    {dot && <Box style={[styles.dot, { backgroundColor: dot }, web({ boxShadow: `0 0 10px ${dot}` })]} />}
    <T mono size={11} weight="700" color={color} style={styles.text}>
      {children}
    </T>
  </Box>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { letterSpacing: 1.1, flexShrink: 1 },
});
