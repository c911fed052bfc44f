/*
 * Draws a card of named rows, each over a tinted bar that shows its plays relative to the largest
 * count. Rows stay in the order in which they come, as nothing is sorted here. Their names serve
 * as React keys and so have to differ within a list.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import type { MetricsRow } from "../../../source/contract/administration";
import { Glass } from "../../../ui/kit/Glass";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { CardLabel } from "./CardLabel";

/** Who or what was played most, each line with its share of the first behind it. */
export const RankedList = ({ title, rows }: { title: string; rows: readonly MetricsRow[] }) => {
  // On a phone a list takes the whole width; elsewhere it starts from 320 and shares the line with
  // its neighbors.
  const { phone } = useLayout();
  const { accent } = useTheme();
  // The 1 keeps the division below sound: without it, rows that all have zero plays would give 0 /
  // 0. With 8 and 2 plays, the bars are 100% and 25% wide.
  const most = Math.max(1, ...rows.map(({ plays }) => plays));
  return (
    <ReadingStop style={phone ? styles.whole : styles.shared}>
      <Glass style={styles.card}>
        <CardLabel>{title.toUpperCase()}</CardLabel>
        {rows.map(({ name, plays, hours }) => (
          <Box key={name} style={styles.line}>
            <Box style={[styles.share, { width: `${(plays / most) * 100}%`, backgroundColor: accent.color }]} />
            <T size={15} lines={1} style={styles.name}>
              {name}
            </T>
            <T mono size={12} color={colors.muted}>
              {`${counted(plays, "play")} · ${hours} h`}
            </T>
          </Box>
        ))}
      </Glass>
    </ReadingStop>
  );
};

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: 8 },
  whole: { width: "100%" },
  shared: { flexGrow: 1, flexShrink: 1, flexBasis: 320 },
  line: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 10, paddingVertical: 8 },
  share: { position: "absolute", left: 0, top: 0, bottom: 0, borderRadius: 6, opacity: 0.18 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
