/*
 * Shows one day's releases in one of two layouts. A phone gets a list of rows under a single line
 * with the day and the count; wider screens get a date column with wrapping cards beside it. In
 * both, the day is compared with today to decide on the accent colour. Card sizes come from the
 * grid on a television and from fixed numbers elsewhere.
 */
import { StyleSheet } from "react-native";
import { dayHeading } from "../../../lib/countdown";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { useGrid, useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import type { ReleaseGroup } from "../releases/groupReleases";
import { dayParts, releaseCount } from "./dayParts";
import { ReleaseCard } from "./ReleaseCard";
import { ReleaseRow } from "./ReleaseRow";

type DaySectionProps = {
  day: string;
  today: string;
  entries: readonly ReleaseGroup[];
  /** On a television, its first card takes the focus when it is shown. */
  preferFocus?: boolean;
};

/**
 * Also handed to useGrid, together with the gap, as 132 + 24 = 156, so a change here reaches the
 * television's grid too.
 */
const DATE_WIDTH = 132;
const DATE_GAP = 24;
const CARD = { cardW: 300, gap: 18, inset: 0 };

const DateColumn = ({ day, today, count }: { day: string; today: string; count: number }) => {
  const { accent } = useTheme();
  // The year is joined into a template with &&, so it has to be an empty string when there is none
  // to show. An undefined would be printed as a word.
  const { near, weekday, month, year, number } = dayParts(day, today);
  // On today both the near text and the number take the accent. On other days it is undefined, so
  // near falls back to the warning colour and the number to the default of T.
  const own = day === today ? accent.color : undefined;
  return (
    <Box style={{ width: DATE_WIDTH, gap: 2 }}>
      {near && (
        <T mono size={11} weight="700" color={own ?? colors.warning}>
          {near}
        </T>
      )}
      <T mono size={12} color={colors.muted}>
        {`${weekday} · ${month}${year && ` ${year}`}`}
      </T>
      <T size={44} weight="700" color={own} style={{ lineHeight: 50 }}>
        {number}
      </T>
      <T mono size={10} color={colors.faint}>
        {releaseCount(count)}
      </T>
    </Box>
  );
};

/** One day and what comes out on it. */
export const DaySection = ({ day, today, entries, preferFocus = false }: DaySectionProps) => {
  const { phone, tv } = useLayout();
  const { accent } = useTheme();
  // Called before the phone's early return and on every device, because hooks must run in the same
  // order at each render. Its result is used on a television only.
  const tvGrid = useGrid("landscape", DATE_WIDTH + DATE_GAP);
  const heading = dayHeading(day, today);
  const isToday = day === today;

  if (phone) {
    return (
      <Box role="group" aria-label={heading} testID="release-day" style={styles.list}>
        <Eyebrow color={isToday ? accent.color : colors.textSoft} dot={isToday ? accent.color : undefined}>
          {`${heading} · ${releaseCount(entries.length)}`}
        </Eyebrow>
        {entries.map((entry) => (
          <ReleaseRow key={entry.key} entry={entry} today={today} />
        ))}
      </Box>
    );
  }
  const { cardW, gap, inset } = tv ? tvGrid : CARD;
  return (
    <Box role="group" aria-label={heading} testID="release-day" style={[styles.day, { gap: DATE_GAP }]}>
      <DateColumn day={day} today={today} count={entries.length} />
      <Box style={[styles.cards, { gap, paddingHorizontal: inset }]}>
        {entries.map((entry, place) => (
          <ReleaseCard
            key={entry.key}
            entry={entry}
            today={today}
            width={cardW}
            preferFocus={preferFocus && place === 0}
          />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  list: { gap: 10 },
  day: { flexDirection: "row", alignItems: "flex-start" },
  cards: { flexDirection: "row", flexWrap: "wrap", flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
