import { StyleSheet, View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { PLAYER_LAYERS } from "./layers";
import { PlayerCanvas } from "./PlayerCanvas";

/** For a browser that starts nothing by itself. */
export const TapToPlay = ({ onPlay }: { onPlay(): void }) => (
  <PlayerCanvas zIndex={PLAYER_LAYERS.stopped}>
    <View style={styles.place} pointerEvents="box-none">
      <Keycap icon="play" label="Tap to play" variant="primary" size="xl" preferFocus onPress={onPlay} />
    </View>
  </PlayerCanvas>
);

const styles = StyleSheet.create({
  place: { position: "absolute", top: 0, right: 0, bottom: 0, left: 0, alignItems: "center", justifyContent: "center" },
});
