/*
 * Loads the lyrics of a track and shows an error, a loading note, the words or a message that
 * there are none. Lines draws the words and scrolls along: each line reports its height after
 * layout, and when the current one changes an effect adds up those above it to find where to
 * scroll. Pressing a line seeks in the same audio that moves the list.
 */
import { useEffect, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import type { Lyrics } from "../../../source/contract/music";
import { useQuery } from "../../../source/query/useQuery";
import { Icon } from "../../../ui/icons/Icon";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useReducedMotion } from "../../../ui/motion/useReducedMotion";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { Scroller } from "../../../ui/scroll/Scroller";
import { colors } from "../../../ui/theme/tokens";
import { lyricsQuery } from "../musicQueries";
import { currentLine } from "./currentLine";
import { LyricLine } from "./LyricLine";

type LyricsPanelProps = { trackId?: string; height: number };

/** The words of the song, which follow it where they know when they are sung. */
export const LyricsPanel = ({ trackId, height }: LyricsPanelProps) => {
  const { data: lyrics, loading, error, reload } = useQuery(lyricsQuery(trackId));
  // Comes before the words, so a failed load offers its retry even if older lyrics are at hand.
  if (error !== undefined) return <LoadFailed inline title="The lyrics couldn't load" error={error} onRetry={reload} />;
  if (lyrics) return <Lines lyrics={lyrics} height={height} />;
  // Undefined means no answer yet, while null is the answer that there are none and goes on to the
  // message below.
  if (lyrics === undefined && loading) return <T color={colors.muted}>Loading lyrics…</T>;
  return (
    <Box style={styles.none}>
      <Icon name="music" size={40} color={colors.faint} />
      <Heading size={22}>Instrumental</Heading>
      <T color={colors.muted} style={styles.centred}>
        No lyrics for this track. Lyrics come from .lrc files or embedded tags on your server.
      </T>
    </Box>
  );
};

const LINES_ABOVE = 2;

const Lines = ({ lyrics, height }: { lyrics: Lyrics; height: number }) => {
  const seek = useAudio((audio) => audio.seek);
  // Below zero no line is current, and all of them are drawn plain.
  const current = useAudio((audio) => currentLine(lyrics, audio.position));
  const reducedMotion = useReducedMotion();
  const list = useRef<ScrollView>(null);
  // A ref and not state, as measuring a line need not draw the list again.
  const heights = useRef<number[]>([]);

  // Two lines stay in view above the one that is sung. Long ones take more than one row, so their heights are counted.
  useEffect(() => {
    const above = heights.current.slice(0, Math.max(0, current - LINES_ABOVE));
    const y = above.reduce((sum, height) => sum + height + GAP, 0);
    // Depends on the line and not on the position, so between two lines the listener can scroll
    // freely. Who asked for less motion gets a jump.
    list.current?.scrollTo({ y, animated: !reducedMotion });
  }, [current, reducedMotion]);

  return (
    <Scroller ref={list} testID="lyrics" style={{ maxHeight: height }} contentContainerStyle={styles.lines}>
      {lyrics.lines.map(({ text, start }, place) => (
        <View
          key={place}
          onLayout={({ nativeEvent }) => {
            // Runs again whenever a line's layout changes, which keeps the sums right after a turn
            // of the screen or a new size.
            heights.current[place] = nativeEvent.layout.height;
          }}
        >
          <LyricLine
            text={text}
            state={current < 0 ? "plain" : place < current ? "sung" : place === current ? "current" : "plain"}
            start={start}
            onSeek={seek}
          />
        </View>
      ))}
      <T mono size={11} color={colors.faint} style={styles.source}>
        {lyrics.source}
      </T>
    </Scroller>
  );
};

/**
 * Shared by the style and the scroll sum, which must agree. Padding above the first line would
 * have to be added to that sum as well.
 */
const GAP = 6;

const styles = StyleSheet.create({
  none: { alignItems: "center", gap: 12, paddingVertical: 48 },
  centred: { textAlign: "center", maxWidth: 360 },
  lines: { gap: GAP, paddingHorizontal: 6 },
  source: { paddingVertical: 20 },
});
