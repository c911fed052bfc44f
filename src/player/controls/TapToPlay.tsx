import { View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { PLAYER_LAYERS } from "./layers";
import { middle } from "./middle";
import { PlayerCanvas } from "./PlayerCanvas";

/** For a browser that starts nothing by itself. */
export const TapToPlay = ({ onPlay }: { onPlay(): void }) => (
  <PlayerCanvas zIndex={PLAYER_LAYERS.stopped}>
    <View style={middle} pointerEvents="box-none">
      <Keycap icon="play" label="Tap to play" variant="primary" size="xl" preferFocus onPress={onPlay} />
    </View>
  </PlayerCanvas>
);
