/*
 * Switches between the queue, the lyrics and the Jam in one glass panel. The tab comes from
 * outside at first and from the user later, and each choice is also reported to the owner. With a
 * given height the panel scrolls inside itself; without one it grows.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Glass } from "../../../ui/kit/Glass";
import { Segmented } from "../../../ui/kit/Segmented";
import { Box } from "../../../ui/primitives/Box";
import { ListScroll } from "../../../ui/scroll/ListScroll";
import { JamPanel } from "../jam/JamPanel";
import { LyricsPanel } from "./LyricsPanel";
import { QueuePanel } from "./QueuePanel";

const TABS = ["queue", "lyrics", "jam"] as const;
type Tab = (typeof TABS)[number];

/**
 * Takes any text from outside and gives undefined for a name that is no tab.
 */
const tabOf = (name?: string) => TABS.find((tab) => tab === name);

/** Shows the wanted tab each time that another one is asked for; in between, the user chooses. */
const useTab = (wanted?: string) => {
  const inJam = useAudio((audio) => audio.jam !== null);
  // An unknown or missing name falls back to the Jam for somebody who is in one, and to the queue
  // otherwise.
  const [state, setState] = useState(() => ({ wanted, tab: tabOf(wanted) ?? (inJam ? "jam" : "queue") }));
  // The state remembers the request it answered. Opened with "queue" and switched to "lyrics" by
  // hand, it stays there until the request itself changes, say to "jam".
  const isAskedAnew = state.wanted !== wanted;
  const tab = (isAskedAnew && tabOf(wanted)) || state.tab;
  // Set while drawing, not in an effect, so that the old tab never flashes up. The request is
  // stored along with it, which makes the next comparison equal and ends the repetition.
  if (isAskedAnew) setState({ wanted, tab });
  return [tab, (tab: Tab) => setState({ wanted, tab })] as const;
};

type PanelProps = {
  trackId?: string;
  initialTab?: string;
  width: number;
  /** Without one, it grows with its content, and the page scrolls. */
  height?: number;
  onChoose: () => void;
};

const PADDING = 18;
const BORDER = 1;
const TABS_HEIGHT = 36;
const GAP = 16;
const LEAST_HEIGHT = 360;
const LYRICS_HEIGHT = 460;
/** The room that a focused row's ring needs. */
const RIM = 6;

/** What comes next, what is sung, and who listens along. */
export const Panel = ({ trackId, initialTab, width, height, onChoose }: PanelProps) => {
  const [tab, setTab] = useTab(initialTab);
  const { jams } = useFeatures();
  const members = useAudio(({ jam }) => jam?.members.length);
  const options = [
    { value: "queue" as const, label: "Up next" },
    { value: "lyrics" as const, label: "Lyrics" },
    { value: "jam" as const, label: members === undefined ? "Jam" : `Jam · ${members}` },
  ];
  // What is left for the content: a height of 600 loses 38 for padding and borders, 36 for the
  // tabs and 16 for the gap, which leaves 510. Without a height this stays undefined, and that
  // chooses the growing form below. TABS_HEIGHT has to follow the real height of the small tabs.
  const inside = height && height - 2 * (PADDING + BORDER) - TABS_HEIGHT - GAP;
  const room = width - 2 * (PADDING + BORDER);

  const content =
    tab === "lyrics" ? (
      <LyricsPanel trackId={trackId} height={inside ?? LYRICS_HEIGHT} />
    ) : tab === "jam" ? (
      <JamPanel />
    ) : (
      <QueuePanel width={room} />
    );
  return (
    <Glass
      radius={24}
      padding={PADDING}
      style={[styles.panel, { width }, height === undefined ? { minHeight: LEAST_HEIGHT } : { height }]}
    >
      <Segmented
        label="Panel"
        size="sm"
        options={jams ? options : options.slice(0, 2)}
        value={tab}
        onChange={(chosen) => {
          // Both are needed: the first changes the tab, the second lets the owner scroll the panel
          // into view, also when the same request stands.
          setTab(chosen);
          onChoose();
        }}
      />
      {inside === undefined || tab === "lyrics" ? (
        <Box>{content}</Box>
      ) : (
        <ListScroll key={tab} style={[styles.scroller, { height: inside }]} contentContainerStyle={styles.scrolled}>
          {content}
        </ListScroll>
      )}
    </Glass>
  );
};

/**
 * The scroller reaches out by the rim and its content is pushed back in by as much. Rows keep
 * their place, while their focus rings aren't cut off at the sides.
 */
const styles = StyleSheet.create({
  panel: { gap: GAP, overflow: "hidden" },
  scroller: { marginHorizontal: -RIM },
  scrolled: { paddingHorizontal: RIM },
});
