import { StyleSheet } from "react-native";
import { STREAMING_QUALITIES } from "../../source/streamingQuality";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { SpeedAndVersionPanelProps } from "../contract/panels";
import { SPEEDS, speedLabel } from "../engine/speeds";

export const SpeedAndVersionPanel = ({ playback, speed, onSpeed, onQuality }: SpeedAndVersionPanelProps) => (
  <Glass style={styles.panel} role="dialog" accessibilityLabel="Speed and version">
    {SPEEDS.map((rate) => (
      <Keycap key={rate} size="sm" label={speedLabel(rate)} selected={rate === speed} onPress={() => onSpeed(rate)} />
    ))}
    {STREAMING_QUALITIES.map(({ value, label }) => (
      <Keycap
        key={value}
        size="sm"
        label={label}
        selected={value === playback.quality}
        onPress={() => onQuality(value)}
      />
    ))}
  </Glass>
);

const styles = StyleSheet.create({ panel: { position: "absolute", right: 24, bottom: 120, gap: 4 } });
