/*
 * Draws a card with a message and up to three ways on, one for each handler that is passed. The
 * card keeps no state: whoever shows it decides which ways exist and takes it away again. Only the
 * card catches presses, as the view that centres it lets them through.
 */
import { StyleSheet, View } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { middle } from "../../../ui/overVideo/middle";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type PlaybackStoppedProps = {
  message: string;
  /**
   * Takes the focus and the primary look where it is given, so that a remote's first press tries
   * again.
   */
  onRetry?(): void;
  /**
   * Its key never asks for the focus.
   */
  onChooseVersion?(): void;
  /**
   * Without `onRetry`, this key becomes the primary one and asks for the focus in its place.
   */
  onBack?(): void;
};

/** Told over the picture of a video that can't go on. */
export const PlaybackStopped = ({ message, onRetry, onChooseVersion, onBack }: PlaybackStoppedProps) => (
  <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
    <View style={[middle, styles.place]} pointerEvents="box-none">
      <Glass live alpha={0.8} padding={26} role="alert" style={styles.card}>
        <Heading size={22} shadow={false}>
          Playback stopped
        </Heading>
        <T color={colors.textSoft} style={styles.message}>
          {message}
        </T>
        <View style={styles.keys}>
          {onRetry && <Keycap icon="refresh" label="Try again" variant="primary" preferFocus onPress={onRetry} />}
          {onChooseVersion && <Keycap label="Choose another version" onPress={onChooseVersion} />}
          {onBack && (
            <Keycap
              icon="chevronLeft"
              label="Back"
              variant={onRetry ? "default" : "primary"}
              preferFocus={!onRetry}
              onPress={onBack}
            />
          )}
        </View>
      </Glass>
    </View>
  </VideoCanvas>
);

/**
 * The keys wrap, as three of them may not fit side by side on a phone.
 */
const styles = StyleSheet.create({
  place: { padding: 16 },
  card: { maxWidth: 460, alignItems: "center", gap: 12 },
  message: { textAlign: "center", lineHeight: 22 },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 10, marginTop: 8 },
});
