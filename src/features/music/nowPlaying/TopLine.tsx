/*
 * Heads the player page with a close key and a centred caption, which names the Jam and counts its
 * listeners, or else says that something plays. In a Jam the caption also takes the accent colour.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import { Keycap } from "../../../ui/kit/Keycap";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";

export const TopLine = () => {
  const { back } = useRouter();
  const { accent } = useTheme();
  const jam = useAudio((audio) => audio.jam);
  // One function for the key and for the close layer, so that both leave the page the same way.
  const close = () => back({ name: "music" });
  useCloseLayer(close);
  return (
    <Box style={styles.line}>
      <Keycap icon="chevronDown" size="sm" accessibilityLabel="Close now playing" onPress={close} />
      <T mono size={12} weight="700" lines={1} color={jam ? accent.color : colors.muted} style={styles.caption}>
        {jam ? `${jam.name.toUpperCase()} · ${jam.members.length} LISTENING` : "NOW PLAYING"}
      </T>
      {/* As wide as the button, so that the caption stands in the middle. */}
      <Box style={styles.counterweight} />
    </Box>
  );
};

/**
 * The caption takes all the room between the key and the counterweight. The counterweight's 36 has
 * to follow the small key's width, or the caption drifts off the middle.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 12 },
  caption: { flexGrow: 1, flexShrink: 1, flexBasis: 0, textAlign: "center", letterSpacing: 1.2 },
  counterweight: { width: 36 },
});
