import { StyleSheet, View } from "react-native";
import { VIDEO_LAYERS } from "../../ui/overVideo/layers";
import { VideoCanvas } from "../../ui/overVideo/VideoCanvas";
import type { Stop } from "../../ui/theme/scrims";
import { GradientFill } from "./GradientFill";

/** Lets the controls stand out from a bright picture. */
export const VideoShade = () => (
  <VideoCanvas zIndex={VIDEO_LAYERS.shade} holdsArrows={false}>
    {/* Devices draw the gradients as pictures, which would take the presses. */}
    <View pointerEvents="none" style={styles.shade}>
      <GradientFill gradients={TOP_SHADE} style={styles.top} />
      <GradientFill gradients={BOTTOM_SHADE} style={styles.bottom} />
    </View>
  </VideoCanvas>
);

const DARK = "#000000";
/** Softer at its end than a straight fade, which shows as an edge on a bright picture. */
const FADE: readonly Stop[] = [
  [0.84, 0],
  [0.7, 22],
  [0.46, 45],
  [0.2, 68],
  [0.06, 86],
  [0, 100],
];
const TOP_SHADE = [{ angle: 180, color: DARK, stops: FADE }];
const BOTTOM_SHADE = [{ angle: 180, color: DARK, stops: FADE.map(([alpha, at]): Stop => [alpha, 100 - at]).reverse() }];

const styles = StyleSheet.create({
  shade: { flex: 1 },
  top: { height: 180, maxHeight: "40%", bottom: "auto" },
  bottom: { height: 260, maxHeight: "50%", top: "auto" },
});
