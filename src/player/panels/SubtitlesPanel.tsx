import { StyleSheet } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { SubtitlesPanelProps } from "../contract/panels";

export const SubtitlesPanel = ({ subtitleId, options, onChoose }: SubtitlesPanelProps) => (
  <Glass style={styles.panel} role="dialog" accessibilityLabel="Subtitles">
    <Keycap label="Off" selected={subtitleId === "off"} onPress={() => onChoose("off")} />
    {options.map(({ id, label }) => (
      <Keycap key={id} label={label} selected={id === subtitleId} onPress={() => onChoose(id)} />
    ))}
  </Glass>
);

const styles = StyleSheet.create({ panel: { position: "absolute", right: 24, bottom: 120, gap: 10 } });
