/*
 * Loads the releases around today and shows them as an agenda, as a month or, given a titleId, as
 * that title's schedule. The entries are grouped and filtered, then split at today: the agenda
 * takes the two halves and the month takes the filtered whole. The schedule and the search get the
 * entries as loaded, so the filter doesn't reach them. Filter and view are kept through
 * useKeptInCalendar.
 */
import { useMemo } from "react";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { useRetry } from "../../../source/hooks/useRetry";
import { useToday } from "../../../source/hooks/useToday";
import { useQuery } from "../../../source/query/useQuery";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import type { Stop } from "../../../ui/theme/scrims";
import { groupReleases } from "../releases/groupReleases";
import { Agenda } from "./Agenda";
import { CalendarHeading, type CalendarView } from "./CalendarHeading";
import { CalendarSearch } from "./CalendarSearch";
import { MonthView } from "./MonthView";
import { filterReleases, type ReleaseFilter, splitReleases } from "./releaseFilter";
import { releasesQuery } from "./releasesQuery";
import { Schedule } from "./Schedule";
import { useKeptInCalendar } from "./useKeptInCalendar";

const FADE: readonly Stop[] = [
  [1, 0],
  [0.6, 40],
  [0, 100],
];

/**
 * One shared array, so that releases stays the same object while there is no data. A new one at
 * each render would make the memos below run again every time.
 */
const NONE: CalendarEntry[] = [];

/** What comes out when, or all that is known of the releases of one title. */
export const CalendarScreen = ({ titleId }: { titleId?: string }) => {
  useCountScreen("calendar.open");
  const { phone, gutter } = useLayout();
  const today = useToday();
  const answer = useQuery(releasesQuery(today));
  useRetry(answer);
  const { data: releases = NONE, error, reload } = answer;
  // An error counts only while there is no data. Once something has loaded, a later failure leaves
  // it on the page.
  const hasFailed = answer.data === undefined && error !== undefined;

  const [filter, setFilter] = useKeptInCalendar<ReleaseFilter>("filter", "all");
  const [view, setView] = useKeptInCalendar<CalendarView>("view", "agenda");
  // Grouping comes before filtering, and the result is memoized because the split below depends on
  // its identity.
  const groups = useMemo(() => filterReleases(groupReleases(releases), filter), [releases, filter]);
  const { upcoming, recent } = useMemo(() => splitReleases(groups, today), [groups, today]);

  const shown = releases.find(({ title }) => title.id === titleId);
  // The art comes from the title asked for, else from the first upcoming movie, else from whatever
  // comes first. With nothing upcoming it is undefined.
  const subject = shown ?? upcoming.find(({ kind }) => kind === "movie") ?? upcoming[0];

  const summary = () => {
    if (hasFailed) return undefined;
    if (answer.data === undefined) return "Checking what's coming…";
    return `${upcoming.length} coming up · ${recent.length} just released`;
  };

  // The order matters. A failed load has no data either, so it must be told apart before the
  // placeholders, and a titleId wins over the kept view.
  const body = () => {
    if (hasFailed) return <LoadFailed title="Couldn't load the calendar" error={error} onRetry={reload} />;
    if (answer.data === undefined) {
      const height = phone ? 84 : 150;
      return [1, 2, 3].map((block) => <Skeleton key={block} width="100%" height={height} />);
    }
    if (titleId) return <Schedule titleId={titleId} releases={releases} today={today} />;
    if (view === "month") return <MonthView entries={groups} today={today} />;
    return <Agenda upcoming={upcoming} recent={recent} today={today} filter={filter} />;
  };

  // The page bears the title's name once one of its entries is found. Before that, or if it has
  // none, it is called "Calendar".
  return (
    <Page
      name={titleId && shown ? shown.title.name : "Calendar"}
      view={titleId}
      testID="calendar-screen"
      art={subject?.title.backdrop}
      artHeight={phone ? 320 : 520}
      fadeStops={FADE}
    >
      <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter, gap: phone ? 18 : 24 }}>
        <LibraryTop active="calendar" />
        <CalendarHeading
          summary={summary()}
          choices={titleId ? undefined : { filter, onFilter: setFilter, view, onView: setView }}
        />
        <CalendarSearch releases={releases} today={today} />
        {body()}
      </Box>
    </Page>
  );
};
