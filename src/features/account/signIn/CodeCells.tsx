/*
 * Draws a sign-in code as a row of bordered cells, one per character, sized by whether the screen
 * is a television, with the whole code given to screen readers in a single label.
 */
import { StyleSheet } from "react-native";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors, radii } from "../../../ui/theme/tokens";

const measures = {
  tv: { width: 54, height: 76, gap: 12, groupGap: 12, size: 40 },
  other: { width: 50, height: 64, gap: 8, groupGap: 10, size: 32 },
};

/** The code in large digits, which read as two groups of three. */
export const CodeCells = ({ code }: { code: string }) => {
  const { tv } = useLayout();
  const { accent } = useTheme();
  const { width, height, gap, groupGap, size } = tv ? measures.tv : measures.other;
  // The space goes, so "123 456" gives six cells, and the cell at index 3 makes up for it: its
  // left margin adds to the row's gap, 8 + 10 = 18 between the groups, or 12 + 12 = 24 on a
  // television.
  const digits = [...code.replace(" ", "")];
  return (
    <Box role="img" aria-label={`Code ${code}`} testID="quick-connect-code" style={[styles.code, { gap }]}>
      {digits.map((digit, at) => (
        <Box key={at} style={[styles.cell, { width, height }, at === 3 && { marginLeft: groupGap }]}>
          <T mono weight="700" size={size} style={tv ? undefined : ledText(accent.color)}>
            {digit}
          </T>
        </Box>
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  code: { flexDirection: "row", justifyContent: "center" },
  cell: {
    flexShrink: 1, // six of them are wider than a small phone
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radii.md,
    backgroundColor: colors.well,
  },
});
