import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Eyebrow } from "../../ui/kit/Eyebrow";
import { Glass } from "../../ui/kit/Glass";
import { Box } from "../../ui/primitives/Box";
import { web } from "../../ui/theme/web";

type PillProps = {
  role: "alert" | "status";
  testID: string;
  /** Where it floats: from which of the window's edges, and how far. */
  edge: "top" | "bottom";
  distance: number;
  zIndex: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Floats over the middle of the window and lets touches through beside it. */
export const FloatingPill = ({ role, testID, edge, distance, zIndex, style, children }: PillProps) => (
  <View style={[styles.row, { [edge]: distance, zIndex }]} pointerEvents="box-none">
    <Glass live alpha={0.9} radius={17} padding={7} role={role} testID={testID} style={[styles.pill, style]}>
      {children}
    </Glass>
  </View>
);

type BannerProps = Omit<PillProps, "style" | "children"> & {
  text: string;
  color: string;
  dot?: string;
  /** Buttons behind the text. */
  children?: ReactNode;
};

/** A short notice for the whole app. */
export const Banner = ({ text, color, dot, children, ...pill }: BannerProps) => (
  <FloatingPill {...pill}>
    <Box style={[styles.content, children ? styles.withKeys : styles.textAlone]}>
      <Eyebrow color={color} dot={dot} style={styles.text}>
        {text}
      </Eyebrow>
      {children}
    </Box>
  </FloatingPill>
);

const styles = StyleSheet.create({
  row: { position: "absolute", left: 12, right: 12, alignItems: "center", ...web({ position: "fixed" }) },
  pill: { maxWidth: "100%" },
  content: { flexDirection: "row", alignItems: "center", gap: 10, paddingLeft: 8 },
  withKeys: { minHeight: 26, paddingRight: 2 },
  textAlone: { paddingRight: 8 },
  text: { flexShrink: 1 },
});
