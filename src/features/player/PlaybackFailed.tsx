/*
 * Fills the screen with a card that says what couldn't be played and why, and offers the ways on.
 * Whether there is a title id decides the wording, where Back leads and if details are offered.
 * Whether there is a retry decides which key is primary and has the focus.
 */
import { StyleSheet, View } from "react-native";
import { failureSentence } from "../../lib/failureReason";
import { useRouter } from "../../navigation/Router";
import type { Route } from "../../navigation/routes/Route";
import { useGoOnOnceOnline } from "../../source/hooks/useGoOnOnceOnline";
import { useOnline } from "../../source/hooks/useOnline";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { VIDEO_LAYERS } from "../../ui/overVideo/layers";
import { middle } from "../../ui/overVideo/middle";
import { VideoCanvas } from "../../ui/overVideo/VideoCanvas";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type PlaybackFailedProps = {
  /** Absent for a file of the device. */
  titleId?: string;
  /** Of the title, once it is known. */
  name?: string;
  error: unknown;
  /**
   * Absent where trying again isn't offered; Back then takes over the primary look and the focus.
   */
  onRetry?(): void;
};

/** In the place of a player that has nothing to play. */
export const PlaybackFailed = ({ titleId, name, error, onRetry }: PlaybackFailedProps) => {
  const { navigate, back } = useRouter();
  // The condition is constant, as this is drawn only once something has failed. PlayerNotices
  // passes a real one.
  useGoOnOnceOnline(true, onRetry);
  // Also tells the two cases apart further down: without it Back leads to the files and there is
  // no Details key.
  const details: Route | undefined = titleId ? { name: "title", id: titleId } : undefined;
  // With a title id but no name yet, the heading reads "Couldn't play this title".
  const subject = name ?? (titleId ? "this title" : "this file");
  // The hook stands first so that it runs on every render. Behind the other operand it would be
  // skipped for files, and React needs the same hooks each time.
  const unreachable = !useOnline() && titleId !== undefined;
  // A file keeps its own error even when offline, since the lost server isn't what stopped it.
  const reason = unreachable ? "Can't reach the server right now." : failureSentence(error);
  return (
    <View style={styles.black}>
      <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
        <View style={[middle, styles.place]} pointerEvents="box-none">
          <Glass style={styles.card} padding={26}>
            <Heading level={1} size={22} style={styles.centred}>
              {`Couldn't play ${subject}`}
            </Heading>
            <T color={colors.muted} lines={6} style={styles.centred}>
              {reason}
            </T>
            <View style={styles.keys}>
              {onRetry && <Keycap icon="refresh" label="Try again" variant="primary" preferFocus onPress={onRetry} />}
              <Keycap
                label="Back"
                variant={onRetry ? "default" : "primary"}
                preferFocus={!onRetry}
                onPress={() => back(details ?? { name: "files" })}
              />
              {details && <Keycap label="Details" onPress={() => navigate(details)} />}
            </View>
          </Glass>
        </View>
      </VideoCanvas>
    </View>
  );
};

const styles = StyleSheet.create({
  black: { flex: 1, backgroundColor: "#000" },
  place: { padding: 16 },
  card: { width: "100%", maxWidth: 440, gap: 14 },
  centred: { textAlign: "center" },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 10, marginTop: 6 },
});
