/*
 * Lays out the full player in one of several forms that the window's measures decide. The cover
 * and the panel are built once and placed into whichever form applies, and the song's record is
 * loaded beside the queue item, for the parts that need more than the item holds. In the stacked
 * form the panel lies below the player, so choosing a tab, or arriving with one, scrolls the page
 * down to it. For that, both layout callbacks note where things stand.
 */
import { type RefObject, useEffect, useEffectEvent, useReducer, useRef } from "react";
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from "react-native";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import { useAudio } from "../../../source/audio/useAudio";
import type { Track } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";
import { Box } from "../../../ui/primitives/Box";
import { tracksQuery } from "../musicQueries";
import { arrangement } from "./arrangement";
import { Cover } from "./Cover";
import { Panel } from "./Panel";
import { SeekLine } from "./SeekLine";
import { SongTitle } from "./SongTitle";
import { TopLine } from "./TopLine";
import { Transport } from "./Transport";

/** The page has its final heights by then. */
const SETTLED_MS = 250;
/**
 * The room left above the panel after scrolling, so that its edge doesn't stick to the top of the
 * window.
 */
const ABOVE = 12;

/** On phones the panel stands below the player: what somebody asks for in it is scrolled into view. */
const useShowPanel = (page: RefObject<ScrollView | null>, { below, tab }: { below: boolean; tab?: string }) => {
  const reducedMotion = useReducedMotion();
  // Two offsets, since a layout event gives a place relative to the parent: the column's within
  // the frame, and the panel's within the column. They are refs because noting them needs no new
  // drawing.
  const column = useRef(0);
  const panel = useRef(0);
  // Only counts presses. Choosing a second tab has to scroll again, and a growing number makes the
  // effect run each time, where a flag that is already true would not.
  const [presses, show] = useReducer((count: number) => count + 1, 0);
  // An effect event reads the newest form and motion setting when the timer ends, without making a
  // change of either a reason to scroll. With the column at 80 and the panel at 700, it scrolls to
  // 768.
  const scroll = useEffectEvent(() => {
    if (below) page.current?.scrollTo({ y: column.current + panel.current - ABOVE, animated: !reducedMotion });
  });
  useEffect(() => {
    // Opened without a tab and with nothing pressed yet, the page stays at its top.
    if (tab === undefined && presses === 0) return;
    const timer = setTimeout(() => scroll(), SETTLED_MS);
    // A further press within the wait stops the earlier timer, so that quick choices end in one
    // scroll.
    return () => clearTimeout(timer);
  }, [tab, presses]);

  const noteTop =
    (place: RefObject<number>) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      place.current = nativeEvent.layout.y;
    };
  return { show, onColumnLayout: noteTop(column), onPanelLayout: noteTop(panel) };
};

/**
 * Casting is offered only outside a Jam, and only where the feature parts bring a key for it.
 * Radio waits for the song's record, since it starts from the track and not from the queue item.
 */
const SideButtons = ({ track }: { track?: Track }) => {
  const startRadio = useAudio((audio) => audio.startRadio);
  const inJam = useAudio((audio) => audio.jam !== null);
  const { CastDevicesKey } = useFeatureParts();
  return (
    <Box style={styles.line}>
      {!inJam && CastDevicesKey && <CastDevicesKey />}
      {track && (
        <Keycap
          icon="live"
          label="Radio"
          size="sm"
          onPress={() => void startRadio({ type: "track", id: track.id }, track)}
        />
      )}
    </Box>
  );
};

type PlayerProps = {
  item: AudioQueueItem;
  initialTab?: string;
  page: RefObject<ScrollView | null>;
};

export const Player = ({ item, initialTab, page }: PlayerProps) => {
  const { top } = useSafeArea();
  const { form, gutter, height, cover, column, gap, panel, panelHeight } = arrangement(useLayout());
  // Called in every form, as hooks must be, but it scrolls in the stacked one only.
  const panelPlace = useShowPanel(page, { below: form === "stack", tab: initialTab });
  // A queue item can lack a track id. The list is then empty, no track is found below, and the
  // heart and the radio key stay away.
  const { data: tracks } = useQuery(tracksQuery(item.trackId ? [item.trackId] : []));
  // While another song's record loads, the last one's is still held.
  const track = tracks?.find(({ id }) => id === item.trackId);

  const picture = <Cover uri={item.cover} name={item.title} size={cover} />;
  const tabs = (
    <Panel
      trackId={item.trackId}
      initialTab={initialTab}
      width={panel}
      height={panelHeight}
      onChoose={panelPlace.show}
    />
  );
  // Common to all forms. The least height lets the player fill the window, and the safe area's top
  // is added so that nothing slides under a notch or status bar.
  const frame = { minHeight: height, paddingHorizontal: gutter, paddingTop: top + (form === "stack" ? 20 : 12) };

  // The form with cover and panel side by side and the controls in a line beneath. It doesn't
  // attach the layout callbacks, as nothing is scrolled into view here.
  if (form === "stage") {
    return (
      <Box style={[styles.stage, frame]}>
        <TopLine />
        <Box style={[styles.row, { gap }]}>
          {picture}
          {tabs}
        </Box>
        <Box style={styles.bottom}>
          <Box style={styles.side}>
            <SongTitle item={item} track={track} size={22} />
          </Box>
          <Transport />
          <Box style={[styles.side, styles.atEnd]}>
            <SideButtons track={track} />
          </Box>
        </Box>
        <SeekLine />
      </Box>
    );
  }
  const isStack = form === "stack";
  // The other forms share one tree: stacked, the panel follows below the player; otherwise both
  // stand in a row, centred in the height that is left. These are plain Views because their layout
  // events feed the scrolling.
  return (
    <Box style={[isStack ? styles.stack : styles.sides, frame]}>
      <TopLine />
      <View style={[isStack ? styles.column : styles.middle, { gap }]} onLayout={panelPlace.onColumnLayout}>
        <Box style={[styles.player, { width: column }]}>
          <Box style={styles.centred}>{picture}</Box>
          <SongTitle item={item} track={track} size={isStack ? 24 : 28} />
          <SeekLine />
          <Transport />
          <SideButtons track={track} />
        </Box>
        <View onLayout={panelPlace.onPanelLayout}>{tabs}</View>
      </View>
    </Box>
  );
};

/**
 * Both sides of the bottom line grow equally from a basis of 0, which keeps the transport in the
 * middle however long the title is.
 */
const styles = StyleSheet.create({
  stage: { gap: 12, paddingBottom: 14 },
  row: { flexDirection: "row" },
  bottom: { flexDirection: "row", alignItems: "center", gap: 24 },
  side: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  atEnd: { alignItems: "flex-end" },
  stack: { gap: 20, paddingBottom: 40 },
  column: { alignItems: "center" },
  sides: { paddingBottom: 16 },
  middle: { flexDirection: "row", marginVertical: "auto", alignItems: "flex-start", justifyContent: "center" },
  player: { gap: 14 },
  centred: { alignItems: "center", marginBottom: 6 },
  line: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 12, maxWidth: "100%" },
});
