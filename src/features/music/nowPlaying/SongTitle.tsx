/*
 * Sets a song's title over its subtitle, with the heart at the end of the line. The texts come
 * from the queue item and are there at once; the heart needs the track's record and appears when
 * that is given.
 */
import { StyleSheet } from "react-native";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { Track } from "../../../source/contract/music";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { HeartButton } from "../tracks/HeartButton";

type SongTitleProps = { item: AudioQueueItem; track?: Track; size: number };

/**
 * The subtitle's size follows the title's at six tenths, rounded: 22 gives 13, and 28 gives 17.
 */
export const SongTitle = ({ item, track, size }: SongTitleProps) => (
  <Box style={styles.line}>
    <Box style={styles.words}>
      <Heading level={1} size={size} lines={1}>
        {item.title}
      </Heading>
      <T size={Math.round(size * 0.6)} color={colors.textSoft} lines={1}>
        {item.subtitle}
      </T>
    </Box>
    {track && <HeartButton track={track} alone />}
  </Box>
);

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 14 },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 4 },
});
