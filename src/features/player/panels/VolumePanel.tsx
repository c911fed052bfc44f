/*
 * Shows the volume as a number and a slider, with a mute key below. Where the platform doesn't let
 * a page set the volume, the mute key stands alone.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { canSetVolume } from "../../../platform/video/canSetVolume";
import { Keycap } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { usePlayer } from "../usePlayer";
import { PanelFrame } from "./PanelFrame";
import { VolumeSlider } from "./VolumeSlider";

export const VolumePanel = () => {
  const { volume, muted, setVolume, toggleMute } = usePlayer().video;
  // The function itself is passed, so React calls it for the first render and keeps the answer
  // while the panel is mounted.
  const [adjustable] = useState(canSetVolume);
  // Muting leaves volume as it was, so 0.6 is shown as 0 while muted and as 60 afterwards. The
  // slider gets this value too, and its steps therefore start from 0.
  const heard = muted ? 0 : volume;
  return (
    <PanelFrame label="Volume" width={88} testID="volume-panel">
      <View style={styles.column}>
        {adjustable && (
          <>
            <T size={24} weight="700">
              {Math.round(heard * 100)}
            </T>
            <VolumeSlider value={heard} onChange={setVolume} />
          </>
        )}
        <Keycap
          icon={muted ? "mute" : "volume"}
          size="sm"
          selected={muted}
          accessibilityLabel={muted ? "Unmute" : "Mute"}
          preferFocus
          onPress={toggleMute}
        />
      </View>
    </PanelFrame>
  );
};

const styles = StyleSheet.create({ column: { alignItems: "center", gap: 14, paddingVertical: 16 } });
