/*
 * Stacks a small muted heading, with an optional logo before it, over a large value in a bordered
 * well. The value takes its look from the theme's current accent, so it follows a change of accent
 * without a prop.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { glassSheen } from "../theme/glass";
import { ledText } from "../theme/styles";
import { colors } from "../theme/tokens";

type LedReadoutProps = {
  label: string;
  /**
   * Rendered without a check, so a count of 0 is shown as well.
   */
  value: string | number;
  logo?: ReactNode;
  /**
   * Sizes the value alone; the label stays at 10.
   */
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** A short count or duration on a glowing display. */
export const LedReadout = ({ label, value, logo, size = 30, style }: LedReadoutProps) => {
  const { accent } = useTheme();
  return (
    <Box style={[styles.well, glassSheen(), style]}>
      <Box style={styles.heading}>
        {logo}
        <T mono size={10} color={colors.muted}>
          {label}
        </T>
      </Box>
      <T mono size={size} style={ledText(accent.color)}>
        {value}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({
  well: {
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.well,
    gap: 4,
  },
  heading: { flexDirection: "row", alignItems: "center", gap: 6 },
});
