/*
 * Puts together the page of one title's releases. The title comes from its first release on the
 * calendar; only when there is none is the library asked for it. Releases are then split at today
 * into those ahead and those over, and go to the header, the buttons and the rows. Without a title
 * the page shows a skeleton while it waits, then a text that says why there is nothing.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { CalendarEntry } from "../../../source/contract/calendar";
import type { Title } from "../../../source/contract/titles";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { titleTopic } from "../../../source/titleTopics";
import { Keycap } from "../../../ui/kit/Keycap";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { isComingSoonStandIn } from "../releases/comingSoonStandIn";
import { scheduleFor } from "../releases/schedule";
import { Empty } from "./Empty";
import { nothingAnnounced } from "./emptyTexts";
import { ScheduleButtons, ScheduleHeader } from "./ScheduleHeader";
import { ScheduleRow } from "./ScheduleRow";

type ScheduleProps = { titleId: string; releases: readonly CalendarEntry[]; today: string };

/** A title of the library that the calendar has nothing of. */
const undatedTitleQuery = (id: string | undefined) =>
  query<Title | null>({
    key: "calendar-title",
    deps: [id],
    topics: id ? [titleTopic(id)] : [],
    ownAnswerOnly: true,
    // Without an id this answers null at once and leaves the source alone.
    load: async (source) => (id ? source.getTitle(id) : null),
  });

/** All releases of one title, and the way to it or to ask for it. */
export const Schedule = ({ titleId, releases, today }: ScheduleProps) => {
  const { phone } = useLayout();
  const { back } = useRouter();
  const knowsUpcoming = useFeatures().upcoming;
  const entries = scheduleFor(releases, titleId);
  const isStandIn = isComingSoonStandIn(titleId);
  const { data, error } = useQuery(undatedTitleQuery(entries.length === 0 && !isStandIn ? titleId : undefined));
  const title = entries[0]?.title ?? data;
  const upcoming = entries.filter(({ date }) => date >= today);
  // The filter has made a new array, so reversing it in place leaves the entries as they were.
  const past = entries.filter(({ date }) => date < today).reverse();
  const toCalendar = () => back({ name: "calendar" });

  const rows = (shown: readonly CalendarEntry[]) =>
    shown.map((release) => <ScheduleRow key={release.id} release={release} today={today} />);

  const body = () => {
    if (!title) {
      if (data === undefined && error === undefined && !isStandIn)
        return <Skeleton width="100%" height={phone ? 120 : 180} radius={24} />;
      return (
        <Empty
          text={isStandIn ? "That title isn't on the release calendar any more." : "That title isn't in the library."}
        />
      );
    }
    return (
      <>
        <ScheduleHeader title={title} entries={entries} upcoming={upcoming} today={today} />
        <ScheduleButtons
          title={title}
          target={entries.find(({ external }) => external)?.external}
          onBack={toCalendar}
        />
        <Heading size={22}>Coming up</Heading>
        {rows(upcoming)}
        {upcoming.length === 0 && <Empty text={nothingAnnounced(title, knowsUpcoming)} />}
        {past.length > 0 && <Heading size={22}>Just released</Heading>}
        {rows(past)}
      </>
    );
  };

  // The way back stands outside the body, so it is there while the title loads and when it isn't
  // found.
  return (
    <Box testID="calendar-schedule" style={styles.schedule}>
      <Keycap icon="chevronLeft" label="Back" size="sm" preferFocus onPress={toCalendar} style={styles.back} />
      {body()}
    </Box>
  );
};

const styles = StyleSheet.create({
  schedule: { gap: 16 },
  back: { alignSelf: "flex-start" },
});
