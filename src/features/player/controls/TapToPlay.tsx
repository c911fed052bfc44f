import { View } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { middle } from "../../../ui/overVideo/middle";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";

/** For a browser that starts nothing by itself. */
export const TapToPlay = ({ onPlay }: { onPlay(): void }) => (
  <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
    <View style={middle} pointerEvents="box-none">
      <Keycap icon="play" label="Tap to play" variant="primary" size="xl" preferFocus onPress={onPlay} />
    </View>
  </VideoCanvas>
);
