/*
 * Draws up to three figures side by side: critics, members and Tomatometer. Each is left out when
 * there is nothing to count or show. The numbers come ready from summarise, and only labels and
 * colours are chosen here.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { ledText } from "../../../../ui/theme/styles";
import { colors } from "../../../../ui/theme/tokens";
import type { summarise } from "./reviewRules";

type FigureProps = { label: string; value: string; color: string; caption: string };

const Figure = ({ label, value, color, caption }: FigureProps) => (
  <Box style={styles.figure}>
    <T mono size={10} weight="700" color={colors.muted}>
      {label}
    </T>
    <T mono size={22} style={ledText(color)}>
      {value}
    </T>
    <T mono size={9} color={colors.muted}>
      {caption}
    </T>
  </Box>
);

/**
 * tomatometer comes from the title's scores and not from the reviews, so it can stand here without
 * any review.
 */
type ReviewSummaryProps = { summary: ReturnType<typeof summarise>; tomatometer?: string };

export const ReviewSummary = ({ summary, tomatometer }: ReviewSummaryProps) => {
  // The counts are compared with 0 because a bare 0 before && would itself be rendered. The
  // members' caption uses scored, the number of reviews behind the average, and not the number of
  // members' reviews.
  const { accent } = useTheme();
  return (
    <Box style={styles.line}>
      {summary.critics > 0 && (
        <Figure
          label="CRITICS"
          value={`${summary.positive}/${summary.critics}`}
          color={summary.mostlyPositive ? colors.success : colors.warning}
          caption="POSITIVE"
        />
      )}
      {summary.scored > 0 && (
        <Figure label="MEMBERS" value={summary.average} color={accent.color} caption={`AVERAGE OF ${summary.scored}`} />
      )}
      {tomatometer && (
        <Figure label="TOMATOMETER" value={tomatometer} color={colors.danger} caption="ROTTEN TOMATOES" />
      )}
    </Box>
  );
};

/**
 * Each figure grows from a basis of 0, so they share the row equally, whatever their texts: two
 * take half each, less the gap.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", gap: 8 },
  figure: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.well,
  },
});
