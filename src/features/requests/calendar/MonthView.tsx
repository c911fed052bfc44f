/*
 * Shows a month as weeks of cells and, below it, the releases of the selected day. The entries are
 * grouped by date once, then looked up for each cell and for the chosen day. Selection and month
 * are kept together through useKeptInCalendar, along with the day on which they were stored, and
 * count only while that day is still today. A press does two things: it stores the selection, and
 * it sets local state that makes an effect scroll to the releases.
 */
import { useEffect, useMemo, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { dayText } from "../../../lib/countdown";
import { WEEKDAYS } from "../../../lib/dateNames";
import { groupBy } from "../../../lib/lists";
import { FocusScope } from "../../../ui/focus/FocusScope";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useScrollTo } from "../../../ui/scroll/useScrollTo";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import type { ReleaseGroup } from "../releases/groupReleases";
import { monthGrid, monthTitle } from "../releases/monthGrid";
import { DaySection } from "./DaySection";
import { Empty } from "./Empty";
import { MonthCell, monthColumn } from "./MonthCell";
import { type Month, monthOf, stepMonth } from "./months";
import { useKeptInCalendar } from "./useKeptInCalendar";

/**
 * Here day is the today on which this was stored, not the day that was chosen. The cursor moves
 * apart from selected, so the two may lie in different months.
 */
type Shown = { day: string; selected: string; cursor: Month };

type MonthViewProps = { entries: readonly ReleaseGroup[]; today: string };

/** A month of days, and the releases of the one that is chosen. */
export const MonthView = ({ entries, today }: MonthViewProps) => {
  const { phone } = useLayout();
  const [kept, setKept] = useKeptInCalendar<Shown | undefined>("month", undefined);
  // Also what the Today button stores, which brings back both the current month and the selection
  // of today.
  const start: Shown = { day: today, selected: today, cursor: monthOf(today) };
  // What was looked at on another day has passed.
  const shown = kept?.day === today ? kept : start;
  const { selected, cursor } = shown;
  const byDay = useMemo(() => groupBy(entries, ({ date }) => date), [entries]);
  const releasesOf = (day: string) => byDay.get(day) ?? [];
  // Moves the month alone. The selected day and its releases stay below, even when its cell is no
  // longer in the grid.
  const show = (steps: number) => setKept({ ...shown, cursor: stepMonth(cursor, steps) });

  const chosen = releasesOf(selected);
  // What a day has stands below the month, most often out of view.
  const [pressed, setPressed] = useState<{ day: string }>();
  const releases = useRef<View>(null);
  const scrollTo = useScrollTo();
  // Runs after the render that put the new day's releases in place. Since pressed begins
  // undefined, opening the month with a kept selection doesn't scroll.
  useEffect(() => {
    if (pressed) scrollTo(releases.current, "nearest");
  }, [pressed, scrollTo]);
  // The day is wrapped in a new object at each press, so pressing the same day again scrolls
  // again. A plain string would equal the last one, and the effect wouldn't run.
  const press = (day: string) => {
    setKept({ ...shown, selected: day });
    setPressed({ day });
  };

  // A week is keyed by its first real day because its leading places may be empty. The scope
  // around the releases is keyed by the selected day, so another day mounts afresh and its first
  // card can ask for the focus. It does so only for a day that was pressed; on opening, the
  // selected cell is the one that asks.
  return (
    <Box testID="calendar-month" style={{ gap: phone ? 18 : 24 }}>
      <Box style={styles.month}>
        <Box style={styles.head}>
          <Heading size={phone ? 22 : 28} style={styles.title} testID="calendar-month-title">
            {monthTitle(cursor.year, cursor.month)}
          </Heading>
          <Keycap size="sm" label="Today" onPress={() => setKept(start)} />
          <Keycap size="sm" icon="chevronLeft" accessibilityLabel="Previous month" onPress={() => show(-1)} />
          <Keycap size="sm" icon="chevronRight" accessibilityLabel="Next month" onPress={() => show(1)} />
        </Box>
        <Glass padding={phone ? 8 : 14} style={styles.grid}>
          <Box aria-hidden style={styles.week}>
            {WEEKDAYS.map((name) => (
              <T key={name} mono size={10} color={colors.muted} style={[monthColumn, styles.weekday]}>
                {phone ? name[0] : name}
              </T>
            ))}
          </Box>
          {monthGrid(cursor.year, cursor.month).map((week) => (
            <Box key={week.find(Boolean)} style={styles.week}>
              {week.map((day, place) =>
                day ? (
                  <MonthCell
                    key={day}
                    day={day}
                    today={today}
                    entries={releasesOf(day)}
                    selected={day === selected}
                    onSelect={press}
                  />
                ) : (
                  <Box key={WEEKDAYS[place]} style={monthColumn} />
                ),
              )}
            </Box>
          ))}
        </Glass>
      </Box>
      <View ref={releases} style={styles.releases}>
        {chosen.length > 0 ? (
          <FocusScope key={selected}>
            <DaySection day={selected} today={today} entries={chosen} preferFocus={selected === pressed?.day} />
          </FocusScope>
        ) : (
          <Empty
            text={
              selected === today ? "Nothing out today." : `Nothing out on ${dayText(selected, today).toLowerCase()}.`
            }
          />
        )}
      </View>
    </Box>
  );
};

/**
 * The title takes all the room the keys leave, which holds them at the far end whatever the length
 * of the month's name.
 */
const styles = StyleSheet.create({
  month: { gap: 16 },
  head: { flexDirection: "row", alignItems: "center", gap: 10 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  grid: { gap: 6 },
  week: { flexDirection: "row", gap: 6 },
  // The page's bars lie over its edges.
  releases: web({ scrollMarginTop: 110, scrollMarginBottom: 110 }),
  weekday: { textAlign: "center" },
});
