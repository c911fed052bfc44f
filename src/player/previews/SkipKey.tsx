import { StyleSheet } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import type { SkipKeyProps } from "../contract/previews";

export const SkipKey = ({ segment, onSkip, right, bottom }: SkipKeyProps) => (
  <Keycap
    icon="next"
    label={`Skip ${segment.kind}`}
    variant="primary"
    testID="player-skip"
    style={[styles.key, { right, bottom }]}
    onPress={onSkip}
  />
);

const styles = StyleSheet.create({ key: { position: "absolute" } });
