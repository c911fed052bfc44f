/*
 * Joins the scrubber with the two clocks below it, the place on the left and the whole length on
 * the right. Position and duration come from the audio state, and a chosen place goes back to it
 * through seek.
 */
import { StyleSheet } from "react-native";
import { formatClock } from "../../../lib/clock";
import { useAudio } from "../../../source/audio/useAudio";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { Scrubber } from "../../../ui/transport/Scrubber";
import { shownPlace } from "../../../ui/transport/shownPlace";

/** How far the song is, and the way to another place in it. */
export const SeekLine = () => {
  const { accent } = useTheme();
  // The adjusted place feeds both the scrubber and the left clock, so that the two can't disagree.
  const position = useAudio((audio) => shownPlace(audio.position, audio.duration));
  const duration = useAudio((audio) => audio.duration);
  // Without control the line still shows the progress, but the scrubber is disabled.
  const canControl = useAudio((audio) => audio.canControl);
  const seek = useAudio((audio) => audio.seek);
  return (
    <Box style={styles.column}>
      <Scrubber position={position} duration={duration} onSeek={seek} disabled={!canControl} />
      <Box style={styles.clocks}>
        <T mono size={14} style={ledText(accent.color)}>
          {formatClock(position)}
        </T>
        <T mono size={14} color={colors.muted}>
          {formatClock(duration)}
        </T>
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  column: { gap: 8 },
  clocks: { flexDirection: "row", justifyContent: "space-between" },
});
