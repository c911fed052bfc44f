/*
 * Puts one key near the top of the video and hands its press to the caller, who also decides how
 * long it is shown.
 */
import { StyleSheet, View } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";

/** For as long as a film runs silent because its browser wanted it so. */
export const UnmuteButton = ({ onPress }: { onPress(): void }) => {
  const { phone, insets } = useVideoSize();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.controls}>
      <View style={[styles.place, { top: insets.top + (phone ? 80 : 110) }]} pointerEvents="box-none">
        <Keycap icon="mute" label="Tap to unmute" onPress={onPress} />
      </View>
    </VideoCanvas>
  );
};

/**
 * The view spans the whole width to centre its key, which is why it must let presses through at
 * the sides.
 */
const styles = StyleSheet.create({ place: { position: "absolute", left: 0, right: 0, alignItems: "center" } });
