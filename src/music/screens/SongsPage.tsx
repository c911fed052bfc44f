/*
 * Draws the page that albums and playlists share: cover, facts, the keys to play, and one key for
 * each song. The screens above load the data and decide what playing means; this page only reports
 * a place in the list through onPlay. Shuffle and the current song come from the audio state.
 */
import { StyleSheet } from "react-native";
import { formatClock } from "../../lib/clock";
import { failureReason } from "../../lib/failureReason";
import { useAudio } from "../../navigation/audio/useAudio";
import { Page } from "../../navigation/Page";
import type { Track } from "../../source/contract/music";
import { Art } from "../../ui/art/Art";
import { Keycap } from "../../ui/kit/Keycap";
import { Message } from "../../ui/kit/Message";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type SongsPageProps = {
  name?: string;
  facts: string;
  cover?: string;
  /**
   * Undefined means not loaded, and an empty list means loaded without songs. While it is
   * undefined, the page shows the error if there is one, and otherwise no content.
   */
  tracks?: readonly Track[];
  error: unknown;
  testID: string;
  /**
   * Takes an index into tracks, counted from 0, so the list must be played in the order in which
   * it is drawn.
   */
  onPlay: (place: number) => void;
};

/** What an album and a playlist have in common: a cover, and songs that play one after the other. */
export const SongsPage = ({ name, facts, cover = "", tracks, error, testID, onPlay }: SongsPageProps) => {
  const { phone, gutter } = useLayout();
  // Compared with each track's id, so a song that is in a playlist twice is marked in both places.
  // For the same reason the rows are keyed by place and not by id.
  const playingId = useAudio((audio) => audio.current?.trackId);
  const shuffle = useAudio((audio) => audio.shuffle);
  const setShuffle = useAudio((audio) => audio.setShuffle);
  // Turns shuffle on and never off, even when the key already shows it as selected; a further
  // press starts at another random place.
  const playShuffled = () => {
    // Set before playing starts, so that onPlay already runs with shuffle on.
    setShuffle(true);
    // With 12 tracks, a random 0.5 gives place 6, and the highest possible is 11. An empty list
    // gives 0.
    onPlay(Math.floor(Math.random() * (tracks?.length ?? 0)));
  };
  return (
    <Page name={name} testID={testID} contentStyle={{ paddingHorizontal: gutter, gap: 24 }}>
      {!tracks && !!error && <Message title="The music couldn't load" text={failureReason(error)} />}
      {tracks && (
        <>
          <Box style={phone ? styles.column : styles.row}>
            <Art uri={cover} alt="" width={200} height={200} radius={16} />
            <Box style={styles.words}>
              <Heading level={1} size={phone ? 28 : 40}>
                {name ?? ""}
              </Heading>
              <T color={colors.muted}>{facts}</T>
              <Box style={styles.keys}>
                <Keycap icon="play" label="Play" variant="primary" preferFocus onPress={() => onPlay(0)} />
                <Keycap icon="shuffle" label="Shuffle" selected={shuffle} onPress={playShuffled} />
              </Box>
            </Box>
          </Box>
          <Box style={styles.songs}>
            {tracks.map((track, place) => (
              <Keycap
                key={place}
                label={`${track.name}  ${formatClock(track.durationSec)}`}
                accessibilityLabel={`Play ${track.name}`}
                selected={track.id === playingId}
                onPress={() => onPlay(place)}
              />
            ))}
          </Box>
        </>
      )}
    </Page>
  );
};

const styles = StyleSheet.create({
  column: { gap: 20 },
  row: { flexDirection: "row", gap: 28, alignItems: "flex-end" },
  words: { gap: 10, flexShrink: 1 },
  keys: { flexDirection: "row", gap: 10 },
  songs: { gap: 10, alignItems: "flex-start" },
});
