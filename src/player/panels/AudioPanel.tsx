import { StyleSheet } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { AudioPanelProps } from "../contract/panels";

export const AudioPanel = ({ tracks, selectedId, onChoose }: AudioPanelProps) => (
  <Glass style={styles.panel} role="dialog" accessibilityLabel="Audio">
    {tracks.map(({ id, label }) => (
      <Keycap key={id} label={label} selected={id === selectedId} onPress={() => onChoose(id)} />
    ))}
  </Glass>
);

const styles = StyleSheet.create({ panel: { position: "absolute", right: 24, bottom: 120, gap: 10 } });
