/*
 * Puts together the live television page: a panel about one programme, a search, the genre keys
 * and the guide below them. One result of useGuideChannels serves the whole page, so search and
 * genre set above decide the rows drawn below. Pressing a programme passes it to `choose`, and the
 * panel shows what is featured, or a modal opens if too little of the panel is in view. How far
 * the guide is turned stays within Guide, while the time and the recordings come down from the
 * screen.
 */
import { useCallback, useMemo, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { SourceNote } from "../../../cards/SourceNote";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { PageTitle } from "../../../navigation/PageTitle";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { UNDER_TOP_BAR } from "../../../navigation/topBar/TopBar";
import { useCountScreen } from "../../../navigation/usage/count";
import { SearchField } from "../../../ui/forms/SearchField";
import { Led } from "../../../ui/kit/Led";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { Message } from "../../../ui/kit/Message";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Pulse } from "../../../ui/motion/Pulse";
import { measureAnchorThen } from "../../../ui/overlays/anchor";
import { Modal } from "../../../ui/overlays/Modal";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { useKept } from "../../../ui/visit/useKept";
import { FIRST_SCREEN } from "../channels/lineupOrder";
import { clock } from "../clock";
import { useNow } from "../useNow";
import { CategoryButtons } from "./CategoryButtons";
import { CHANNEL_CARD, ChannelCard } from "./ChannelCard";
import { ChannelRows } from "./ChannelRows";
import { isOfLineup, toQuery } from "./filterChannels";
import { GuideHead } from "./GuideHead";
import { CHANNEL_WIDTH, GUIDE_ROW, GuideRow } from "./GuideRow";
import { GuideSkeletonRows, PhoneGuideSkeleton } from "./GuideSkeletons";
import { guideWindow, TURN_SLOTS } from "./guideWindow";
import { NowLine } from "./NowLine";
import { ProgramPanel, ProgramPanelSkeleton } from "./ProgramPanel";
import type { Chosen } from "./RowProps";
import { useFeatured } from "./useFeatured";
import { useGuideChannels } from "./useGuideChannels";
import { useRecordings } from "./useRecordings";
import { useTallest } from "./useTallest";

type GuideProps = {
  /**
   * The hook's whole result, called once in the screen. A second call here could keep a search and
   * genre of its own.
   */
  channels: ReturnType<typeof useGuideChannels>;
  now: number;
  recorded: ReadonlySet<string>;
  featured: Chosen | undefined;
  onChoose(choice: Chosen): void;
};

/** The channels and what they show, hour by hour. */
const Guide = ({ channels, now, recorded, featured, onChoose }: GuideProps) => {
  const { phone, tv } = useLayout();
  const pageTop = usePageTop();
  // Counted in slots from now: 0 is the present window, and negative values lie earlier.
  const [offset, setOffset] = useKept("offset", 0);
  // Works from the latest offset, so two quick turns add up. It also stays the same function
  // between renders, which the memoised rows need to be spared a redraw.
  const turn = useCallback((by: 1 | -1) => setOffset((slots) => slots + by * TURN_SLOTS), [setOffset]);
  const { windowStart } = guideWindow(now, offset);
  const { category, text, rows, isKnown, loadingAll, error } = channels;

  // The order of these checks matters: an error goes before an empty list, which would otherwise
  // be reported as a search or genre without channels.
  if (error) return <LoadFailed title="The channels couldn't load" error={error} onRetry={channels.reload} />;
  // While more channels are still loading, an empty list isn't final: a match may be among those
  // to come.
  if (isKnown && rows.length === 0 && !loadingAll)
    return <Message title="No channels here" text={whyEmpty(category, text)} testID="live-empty" />;
  // Other screens go on, as the times above the guide can be drawn before the channels are known.
  if (phone && !isKnown) return <PhoneGuideSkeleton />;
  // The component and its measures are picked together, so the list spaces its rows by the height
  // that is really drawn.
  const row = phone ? { Row: ChannelCard, ...CHANNEL_CARD } : { Row: GuideRow, ...GUIDE_ROW };
  return (
    <>
      {!phone && (
        <View style={[styles.head, web({ top: tv ? pageTop - 8 : UNDER_TOP_BAR })]}>
          <GuideHead windowStart={windowStart} offset={offset} onOffset={setOffset} />
        </View>
      )}
      {isKnown ? (
        <ChannelRows
          {...row}
          channels={rows}
          windowStart={windowStart}
          now={now}
          recorded={recorded}
          chosen={featured && { id: featured.program.id, channelId: featured.channel.id }}
          onChoose={onChoose}
          onTurn={turn}
          onSeen={channels.onSeen}
        >
          {!phone && <NowLine now={now} windowStart={windowStart} />}
        </ChannelRows>
      ) : (
        <GuideSkeletonRows channelWidth={CHANNEL_WIDTH} />
      )}
    </>
  );
};

/** The television guide. */
export const LiveTVScreen = () => {
  useCountScreen("livetv.open");
  const { phone, tv, gutter } = useLayout();
  const pageTop = usePageTop();
  // One moment for the clock, the rows and the panel, so they can't disagree about what is on.
  const now = useNow();
  const channels = useGuideChannels();
  const recordings = useRecordings();
  // Rebuilt only when the recordings change. A new set at each tick of the clock would be a new
  // prop for all rows.
  const recorded = useMemo(() => new Set(recordings.map(({ programId }) => programId)), [recordings]);

  const { featured, isAwaited, chosen, choose } = useFeatured(channels, now);
  // Kept apart from the choice, so closing the modal leaves the chosen programme as it is.
  const [opened, setOpened] = useState(false);
  // Joins a choice with what may have changed since: the favourite mark and the recording. If a
  // search or genre has taken the channel out of the rows, the mark remembered with the choice is
  // used.
  const panelOf = ({ program, channel }: Chosen) => {
    // A choice remembers its channel as it was then.
    const { favorite } = channels.rows.find(({ id }) => id === channel.id) ?? channel;
    return {
      program,
      channel: { ...channel, favorite },
      now,
      recording: recordings.find(({ programId }) => programId === program.id),
    };
  };

  // Points at the box around the panel, which is there even while nothing is featured, so it can
  // be measured then as well.
  const panel = useRef<View & TapNode>(null);
  const tallest = useTallest();
  /** The panel may have been scrolled away: what was chosen then shows where the user is. */
  const open = useCallback(
    (choice: Chosen) => {
      choose(choice);
      // Top plus height is the panel's lower edge. At a top of −300 and a height of 400, 100
      // remain, less than 160, so the modal opens. At −100 there are 300 and it stays closed. A
      // panel that can't be measured counts as out of view.
      measureAnchorThen(panel.current, (place) => setOpened(!place || place.top + place.height < PANEL_LEAST));
    },
    [choose],
  );

  return (
    <Page
      name="Live TV"
      testID="live-screen"
      art={featured?.program.image}
      artHeight={phone ? 420 : 600}
      artFocus="center 30%"
      scrim="across"
      // On a television the page follows each arrow: rows that moved would take the focus along.
      onScroll={tv ? undefined : channels.scrolled}
      contentStyle={{ paddingHorizontal: gutter }}
    >
      <Box style={[styles.page, { paddingTop: pageTop }]}>
        <LibraryTop active="live" />
        <Box style={[styles.top, tv && styles.dense]}>
          <Box style={styles.title}>
            <PageTitle>Live TV</PageTitle>
            <Pulse ms={1400}>
              <Led on size={9} color={colors.danger} />
            </Pulse>
            <T mono size={14} weight="700" color={colors.textSoft}>
              {clock(now)}
            </T>
          </Box>
          <View ref={panel} {...tallest}>
            {featured && <ProgramPanel {...panelOf(featured)} />}
            {isAwaited && !channels.error && <ProgramPanelSkeleton />}
          </View>
          {channels.total > FIRST_SCREEN && (
            <SearchField
              label="Find a channel"
              clearLabel="Clear channel search"
              placeholder={`Find a channel (${channels.total.toLocaleString()} channels)`}
              testID="channel-search"
              maxWidth={560}
              text={channels.text}
              onText={channels.setText}
            />
          )}
          {channels.loadingAll && channels.isKnown && (
            <Box testID="live-loading-all">
              <ScanLine label="Loading all channels…" />
            </Box>
          )}
          <CategoryButtons
            category={channels.category}
            hasFavorites={channels.hasFavorites}
            onCategory={channels.setCategory}
          />
        </Box>
        <Guide channels={channels} now={now} recorded={recorded} featured={featured} onChoose={open} />
        <SourceNote about="liveTv" />
      </Box>
      {opened && chosen && (
        <Modal title={chosen.program.name} width={760} onClose={() => setOpened(false)}>
          <ProgramPanel {...panelOf(chosen)} titled={false} />
        </Modal>
      )}
    </Page>
  );
};

/** So much of the panel has to be in view for a choice to be seen there. */
const PANEL_LEAST = 160;

/**
 * Tells why no rows are left, for the message in the guide's place. The search is checked first,
 * so with both a text and a genre set, the text is named as the reason.
 */
const whyEmpty = (category: string, text: string) => {
  // Asks the query made from the text, not the text itself, since that is what counts as a search.
  // The message quotes what was typed, without the spaces around it.
  if (toQuery(text)) return `No channel matches “${text.trim()}”. Try another search.`;
  // For these categories the title stands alone, as a sentence about genres wouldn't fit them.
  if (isOfLineup(category)) return undefined;
  return "No channel in this genre right now, by the TV guide or by its name.";
};

/**
 * The head's side margins of −10 and padding of 10 cancel out: its background reaches further to
 * both sides, while the times stay in line with the programmes. Its lower margin of −8 brings the
 * page's gap of 18 down to 10 above the first row.
 */
const styles = StyleSheet.create({
  // The times stay in view for as long as there are rows below them.
  head: {
    ...web({ position: "sticky" }),
    zIndex: 1,
    marginBottom: -8,
    marginHorizontal: -10,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: colors.bg,
  },
  page: { gap: 18 },
  top: { gap: 20 },
  // The guide itself has to begin on a television's first screen.
  dense: { gap: 12 },
  title: { flexDirection: "row", alignItems: "center", gap: 14 },
});
