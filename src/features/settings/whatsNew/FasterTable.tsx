/*
 * Draws one row for each thing that became faster, with its old measure, an arrow and the new one.
 * The measures are ready-made texts and aren't compared or computed here. The heading is drawn
 * even for an empty list, so the caller leaves the table out when there are no rows.
 */
import { StyleSheet } from "react-native";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors, radii } from "../../../ui/theme/tokens";
import { ListHeading } from "./ListHeading";
import type { ReleaseNotes } from "./ReleaseNotes";

/** What takes less than before, and how much. */
export const FasterTable = ({ rows }: { rows: ReleaseNotes["faster"] }) => {
  const { phone } = useLayout();
  // `what` serves as the key, so it must be unique within a release.
  return (
    <Box style={styles.table}>
      <ListHeading>FASTER</ListHeading>
      {rows.map(({ what, before, after }) => (
        <Box key={what} style={[styles.row, phone ? styles.stacked : styles.inLine]}>
          <T size={15} color={colors.textSoft} style={!phone && styles.what}>
            {what}
          </T>
          <Box style={styles.measures}>
            <T size={15} color={colors.muted}>
              {before}
            </T>
            <T size={15} color={colors.muted}>
              →
            </T>
            <T size={15} weight="700" color={colors.success}>
              {after}
            </T>
          </Box>
        </Box>
      ))}
    </Box>
  );
};

/**
 * On wide layouts `what` takes the room that is left, which pushes the measures to the row's end.
 */
const styles = StyleSheet.create({
  table: { gap: 8 },
  row: { paddingHorizontal: 14, paddingVertical: 10, borderRadius: radii.md, backgroundColor: colors.well },
  inLine: { flexDirection: "row", alignItems: "center", gap: 14 },
  stacked: { gap: 4 },
  what: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  measures: { flexDirection: "row", gap: 8 },
});
