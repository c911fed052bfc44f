/*
 * Shows the receiver's position, a bar to jump with, and the running time. Position and duration
 * come from the cast store, and a jump goes through `seek` of the cast controls.
 */
import { StyleSheet, View } from "react-native";
import { formatClock } from "../../lib/clock";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { ledText } from "../../ui/theme/styles";
import { colors } from "../../ui/theme/tokens";
import { Scrubber } from "../../ui/transport/Scrubber";
import { useCast } from "./instances";
import { useCastControls } from "./useCastControls";

/** Where the receiver is in the film. It moves every second, and nothing around it is drawn as often. */
export const CastTimeLine = () => {
  const { accent } = useTheme();
  const { seek } = useCastControls();
  // This subscription is what causes the frequent redraws, so it belongs in this small component.
  // Read in the remote instead, it would redraw the artwork, the chips and the keys with every new
  // position.
  const position = useCast((state) => state.positionSec);
  const duration = useCast((state) => state.durationSec);
  return (
    <View style={styles.line}>
      <T size={15} style={ledText(accent.color)} testID="cast-position">
        {formatClock(position)}
      </T>
      <View style={styles.bar}>
        <Scrubber position={position} duration={duration} onSeek={seek} />
      </View>
      <T mono size={13} color={colors.textSoft}>
        {formatClock(duration)}
      </T>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 14 },
  bar: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
