/*
 * Holds the keys that steer the receiver: jumps of ten seconds, play and pause, volume, a change
 * of device, and the end of casting. What is shown comes from the cast store, and presses go
 * through the cast controls or open the picker. The volume keys are a component of their own, so a
 * new volume redraws them without the rest.
 */
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import type { Route } from "../../navigation/routes/Route";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { ledText } from "../../ui/theme/styles";
import { colors } from "../../ui/theme/tokens";
import { openPicker, useCast } from "./instances";
import { useCastControls } from "./useCastControls";

const STEP_SEC = 10;
const VOLUME_STEP = 2;

const VolumeButtons = () => {
  const { accent } = useTheme();
  const { setVolume } = useCastControls();
  const volume = useCast((state) => state.volume);
  // Before the title has been seen to play, the receiver hasn't told its volume. Until then a dash
  // stands in place of the number and both keys are disabled, as a step from an unknown volume
  // could be a sudden jump.
  const isKnown = useCast((state) => state.hasPlayed);
  // Volume 80 becomes 82 or 78. No limit is checked here, because `setVolume` keeps the value in
  // range: below 0 it ends at 0.
  const change = (by: number) => setVolume(volume + by);
  return (
    <View role="group" accessibilityLabel="TV volume" style={styles.volume}>
      <Keycap icon="minus" accessibilityLabel="Volume down" disabled={!isKnown} onPress={() => change(-VOLUME_STEP)} />
      <View style={styles.readout}>
        <T mono size={9} weight="700" color={colors.muted}>
          TV VOL
        </T>
        <T size={20} style={ledText(accent.color)}>
          {isKnown ? Math.round(volume) : "–"}
        </T>
      </View>
      <Keycap icon="plus" accessibilityLabel="Volume up" disabled={!isKnown} onPress={() => change(VOLUME_STEP)} />
    </View>
  );
};

/** `page` is where the user goes once nothing is cast any more. */
export const CastTransport = ({ page }: { page: Route }) => {
  const { phone } = useLayout();
  const { back } = useRouter();
  const { seek, togglePlay, stop } = useCastControls();
  const playing = useCast((state) => state.playing);
  // Reads the position at the moment of the press. Subscribing to it would redraw all these keys
  // whenever the position moves, and they never show it. From 601 the keys lead to 591 or 611; at
  // 4, a step back asks for -6, which `seek` turns into 0.
  const seekBy = (sec: number) => seek(useCast.getState().positionSec + sec);
  return (
    <View style={[styles.keys, phone && styles.centred]}>
      <View style={styles.group}>
        <Keycap icon="back10" size="xl" accessibilityLabel="Back 10 seconds" onPress={() => seekBy(-STEP_SEC)} />
        <Keycap
          icon={playing ? "pause" : "play"}
          variant="primary"
          size="xl"
          accessibilityLabel={playing ? "Pause" : "Play"}
          preferFocus
          onPress={togglePlay}
          style={styles.play}
        />
        <Keycap icon="forward10" size="xl" accessibilityLabel="Forward 10 seconds" onPress={() => seekBy(STEP_SEC)} />
      </View>
      {!phone && <View style={styles.divider} />}
      <VolumeButtons />
      {!phone && <View style={styles.space} />}
      <View style={styles.group}>
        <Keycap icon="cast" accessibilityLabel="Switch device" onPress={() => openPicker(null)} />
        <Keycap
          label="Stop casting"
          variant="danger"
          onPress={() => {
            // Nothing waits for the receiver here: the order to stop is given first, and the user
            // leaves for the page at once, even if the answer is slow.
            stop();
            back(page);
          }}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 16, rowGap: 18 },
  centred: { justifyContent: "center" },
  group: { flexDirection: "row", alignItems: "center", gap: 12 },
  play: { width: 72, height: 72 },
  divider: { width: 1, height: 44, backgroundColor: colors.line },
  volume: { flexDirection: "row", alignItems: "center", gap: 10 },
  readout: { width: 46, alignItems: "center", gap: 2 },
  space: { flex: 1 },
});
