import { StyleSheet } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { T } from "../../ui/primitives/T";
import type { VolumePanelProps } from "../contract/panels";

export const VolumePanel = ({ volume, muted, onVolume, onToggleMute }: VolumePanelProps) => (
  <Glass style={styles.panel} role="dialog" accessibilityLabel="Volume">
    <T>{muted ? 0 : Math.round(volume * 100)}</T>
    <Keycap icon="plus" accessibilityLabel="Louder" onPress={() => onVolume(volume + 0.1)} />
    <Keycap icon="minus" accessibilityLabel="Quieter" onPress={() => onVolume(volume - 0.1)} />
    <Keycap icon="mute" accessibilityLabel={muted ? "Unmute" : "Mute"} onPress={onToggleMute} />
  </Glass>
);

const styles = StyleSheet.create({ panel: { position: "absolute", right: 24, bottom: 120, gap: 10 } });
