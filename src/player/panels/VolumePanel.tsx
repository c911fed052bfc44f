import { StyleSheet, View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { T } from "../../ui/primitives/T";
import { PanelFrame } from "./PanelFrame";
import { VolumeSlider } from "./VolumeSlider";

type VolumePanelProps = {
  anchor: AnchorRect | null;
  volume: number;
  muted: boolean;
  onVolume(volume: number): void;
  onToggleMute(): void;
};

export const VolumePanel = ({ anchor, volume, muted, onVolume, onToggleMute }: VolumePanelProps) => {
  const heard = muted ? 0 : volume;
  return (
    <PanelFrame anchor={anchor} label="Volume" width={88} testID="volume-panel">
      <View style={styles.column}>
        <T size={24} weight="700">
          {Math.round(heard * 100)}
        </T>
        <VolumeSlider value={heard} onChange={onVolume} />
        <Keycap
          icon={muted ? "mute" : "volume"}
          size="sm"
          selected={muted}
          accessibilityLabel={muted ? "Unmute" : "Mute"}
          preferFocus
          onPress={onToggleMute}
        />
      </View>
    </PanelFrame>
  );
};

const styles = StyleSheet.create({ column: { alignItems: "center", gap: 14, paddingVertical: 16 } });
