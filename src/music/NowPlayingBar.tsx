/*
 * Shows the cover, title and subtitle of the current track, with keys for previous, play or pause,
 * next and close. It keeps no state of its own: useAudio supplies both what is shown and the
 * functions that the keys call.
 */
import { StyleSheet } from "react-native";
import { useAudio } from "../navigation/audio/useAudio";
import { Art } from "../ui/art/Art";
import { Glass } from "../ui/kit/Glass";
import { Keycap } from "../ui/kit/Keycap";
import { Box } from "../ui/primitives/Box";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";

/** What is heard, below every page. */
export const NowPlayingBar = () => {
  // Each selector picks one thing instead of building an object, which would be a new one at every
  // call.
  const current = useAudio((audio) => audio.current);
  // Decides the icon and the spoken label together, so the key names what a press will do: "Pause"
  // while playing.
  const playing = useAudio((audio) => audio.playing);
  const toggle = useAudio((audio) => audio.toggle);
  const next = useAudio((audio) => audio.next);
  const previous = useAudio((audio) => audio.previous);
  const close = useAudio((audio) => audio.close);
  // Has to stay below the hooks, since React needs the same hooks to run in every render, with or
  // without a track.
  if (!current) return null;
  return (
    <Glass live alpha={0.6} blur={28} radius={16} padding={8} testID="now-playing-bar" style={styles.bar}>
      <Box style={styles.row}>
        <Art uri={current.cover} alt="" width={44} height={44} radius={8} />
        <Box style={styles.words}>
          <T weight="700" size={14} lines={1}>
            {current.title}
          </T>
          <T size={12} lines={1} color={colors.muted}>
            {current.subtitle}
          </T>
        </Box>
        <Keycap size="sm" icon="prev" accessibilityLabel="Previous" onPress={previous} />
        <Keycap
          size="sm"
          variant="primary"
          icon={playing ? "pause" : "play"}
          accessibilityLabel={playing ? "Pause" : "Play"}
          onPress={toggle}
        />
        <Keycap size="sm" icon="next" accessibilityLabel="Next" onPress={next} />
        <Keycap size="sm" icon="close" accessibilityLabel="Stop and close player" onPress={close} />
      </Box>
    </Glass>
  );
};

/**
 * The words can shrink to 90 and take at most 280, so a long title is cut short before it crowds
 * out the keys.
 */
const styles = StyleSheet.create({
  bar: { maxWidth: "100%" },
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  words: { flexShrink: 1, minWidth: 90, maxWidth: 280, gap: 2 },
});
