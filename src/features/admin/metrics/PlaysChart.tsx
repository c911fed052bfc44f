/*
 * Draws a bar for each day, with the first and last date of the period below. `barHeights`
 * measures the plays against the busiest day, and the bars stand on the bottom of their box. As
 * they show no text, each carries its date, plays and hours as a label.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { shortDate } from "../../../lib/shortDate";
import type { MetricsDay } from "../../../source/contract/administration";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { CardLabel } from "./CardLabel";
import { barHeights } from "./chart";

/**
 * Serves as the box's height and as that of the tallest bar, so the busiest day fills the box
 * exactly. If that day has 10 plays, 5 plays are 60 high.
 */
const HEIGHT = 120;

/**
 * The dates serve as React keys, so `daily` must not list a day twice.
 */
type PlaysChartProps = { daily: readonly MetricsDay[]; from: string; to: string };

export const PlaysChart = ({ daily, from, to }: PlaysChartProps) => {
  const { accent } = useTheme();
  // The heights keep the order of `daily`, which is why a bar finds its own by index. A day
  // without plays still gets a low bar, told apart by its fainter opacity.
  const heights = barHeights(
    daily.map(({ plays }) => plays),
    HEIGHT,
  );
  return (
    <ReadingStop>
      <Glass style={styles.card}>
        <CardLabel>PLAYS PER DAY</CardLabel>
        <Box style={styles.bars}>
          {daily.map(({ date, plays, hours }, index) => (
            <Box
              key={date}
              role="img"
              aria-label={`${shortDate(date)} · ${counted(plays, "play")} · ${hours} h`}
              style={[
                styles.bar,
                { height: heights[index], backgroundColor: accent.color, opacity: plays > 0 ? 0.9 : 0.25 },
              ]}
            />
          ))}
        </Box>
        <Box style={styles.dates}>
          {[from, to].map((date) => (
            <T key={date} mono size={11} color={colors.muted}>
              {shortDate(date)}
            </T>
          ))}
        </Box>
      </Glass>
    </ReadingStop>
  );
};

const styles = StyleSheet.create({
  card: { gap: 12 },
  bars: { flexDirection: "row", alignItems: "flex-end", gap: 2, height: HEIGHT },
  bar: { flexGrow: 1, flexShrink: 1, flexBasis: 0, borderTopLeftRadius: 2, borderTopRightRadius: 2 },
  dates: { flexDirection: "row", justifyContent: "space-between" },
});
