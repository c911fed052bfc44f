/*
 * Lays the releases out as day sections, those ahead first and the recent ones below. Both lists
 * go into one map by date, while daysAhead and daysBack decide which days are shown and what a
 * further button offers. The horizon and the wish to see all recent days are kept through
 * useKeptInCalendar; the day that should take the focus is local state. Until useRestOfPage gives
 * a true value, at most three days ahead are drawn and the recent part is left out.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { groupBy } from "../../../lib/lists";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { useRestOfPage } from "../../../ui/visit/useRestOfPage";
import type { ReleaseGroup } from "../releases/groupReleases";
import { daysAhead, daysBack, FIRST_HORIZON } from "./agendaDays";
import { DaySection } from "./DaySection";
import { Empty } from "./Empty";
import { nothingAhead } from "./emptyTexts";
import type { ReleaseFilter } from "./releaseFilter";
import { useKeptInCalendar } from "./useKeptInCalendar";

type AgendaProps = {
  upcoming: readonly ReleaseGroup[];
  recent: readonly ReleaseGroup[];
  today: string;
  filter: ReleaseFilter;
};

/** Fill the first view. */
const FIRST_DAYS = 3;

const MoreButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Keycap name="more" icon="chevronDown" label={label} onPress={onPress} style={styles.more} />
);

const AgendaHeading = ({ children }: { children: string }) => <Heading size={24}>{children}</Heading>;

/** The releases by day: those ahead, and below them those of the last days. */
export const Agenda = ({ upcoming, recent, today, filter }: AgendaProps) => {
  const { phone } = useLayout();
  const knowsUpcoming = useFeatures().upcoming;
  const [horizon, setHorizon] = useKeptInCalendar("horizon", FIRST_HORIZON);
  const [allRecent, setAllRecent] = useKeptInCalendar("showAllRecent", false);
  const hasRest = useRestOfPage();

  const byDay = groupBy([...upcoming, ...recent], ({ date }) => date);
  // A Set drops repeated dates and keeps the order of first appearance, so the days follow the
  // order of the groups.
  const daysOf = (groups: readonly ReleaseGroup[]) => [...new Set(groups.map(({ date }) => date))];
  const ahead = daysAhead(daysOf(upcoming), today, horizon);
  const { later } = ahead;
  const back = daysBack(daysOf(recent), allRecent);
  // A button that shows all that was left goes with it, and a television's focus moves on to what has come.
  const [focusDay, setFocusDay] = useState(ahead.shown[0]);
  // The map is shared by both parts, so a day finds its entries whichever list it came from. One
  // section at most matches focusDay within a part.
  const section = (day: string) => (
    <DaySection key={day} day={day} today={today} entries={byDay.get(day) ?? []} preferFocus={day === focusDay} />
  );

  // Both values are read from the same later before the new horizon replaces it. The updates land
  // in one render, so the section for later.next appears with preferFocus already set.
  const showLater = () => {
    setFocusDay(later?.next);
    setHorizon(later?.horizon ?? horizon);
  };
  // A flag is enough here: the recent days open in one step, where the days ahead move on by
  // horizons.
  const showEarlier = () => {
    setFocusDay(back.earlier?.next);
    setAllRecent(true);
  };

  const gap = { gap: phone ? 22 : 28 };
  return (
    <Box testID="calendar-agenda" style={gap}>
      <AgendaHeading>Coming up</AgendaHeading>
      {(hasRest ? ahead.shown : ahead.shown.slice(0, FIRST_DAYS)).map(section)}
      {upcoming.length === 0 && <Empty text={nothingAhead(filter, knowsUpcoming)} />}
      {later && <MoreButton label={later.label} onPress={showLater} />}
      {hasRest && recent.length > 0 && (
        <>
          <AgendaHeading>Just released</AgendaHeading>
          {back.shown.map(section)}
          {back.earlier && <MoreButton label={back.earlier.label} onPress={showEarlier} />}
        </>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ more: { alignSelf: "flex-start" } });
