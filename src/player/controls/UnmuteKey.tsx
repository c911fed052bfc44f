import { StyleSheet, View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { PLAYER_LAYERS } from "./layers";
import { PlayerCanvas } from "./PlayerCanvas";
import { usePlayerSize } from "./usePlayerSize";

/** For as long as a film runs silent because its browser wanted it so. */
export const UnmuteKey = ({ onPress }: { onPress(): void }) => {
  const { phone, insets } = usePlayerSize();
  return (
    <PlayerCanvas zIndex={PLAYER_LAYERS.controls}>
      <View style={[styles.place, { top: insets.top + (phone ? 80 : 110) }]} pointerEvents="box-none">
        <Keycap icon="mute" label="Tap to unmute" onPress={onPress} />
      </View>
    </PlayerCanvas>
  );
};

const styles = StyleSheet.create({ place: { position: "absolute", left: 0, right: 0, alignItems: "center" } });
