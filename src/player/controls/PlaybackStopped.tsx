/*
 * Shows why playback ended, with a key for each handler the caller passes. Leaving a handler out
 * is how a caller hides its key: PlayerNotices gives only onBack for a file, and the other two for
 * a stream.
 */
import { StyleSheet, View } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { T } from "../../ui/primitives/T";
import type { PlaybackStoppedProps } from "../contract/controls";

/** Told over the picture of a video that can't go on. */
export const PlaybackStopped = ({ message, onRetry, onChooseVersion, onBack }: PlaybackStoppedProps) => (
  <View style={styles.place} pointerEvents="box-none">
    <Glass style={styles.card}>
      <T size={20}>Playback stopped</T>
      <T>{message}</T>
      {onRetry && <Keycap icon="refresh" label="Try again" variant="primary" onPress={onRetry} />}
      {onChooseVersion && <Keycap label="Choose another version" onPress={onChooseVersion} />}
      {onBack && <Keycap icon="chevronLeft" label="Back" onPress={onBack} />}
    </Glass>
  </View>
);

/**
 * The place spans the whole picture to centre the card, while its box-none lets presses beside the
 * card through.
 */
const styles = StyleSheet.create({
  place: { position: "absolute", top: 0, right: 0, bottom: 0, left: 0, alignItems: "center", justifyContent: "center" },
  card: { gap: 12, maxWidth: 440 },
});
