import { StyleSheet } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { T } from "../../ui/primitives/T";
import type { UpNextCardProps } from "../contract/controls";

/** From how many seconds before the end on the next episode may be offered. */
export const UP_NEXT_SEC = 30;

export const UpNextCard = ({ episode, onPlay, onHide }: UpNextCardProps) => (
  <Glass style={styles.card} accessibilityLabel={`Up next: ${episode.name}`}>
    <T>{episode.name}</T>
    <Keycap icon="play" label="Play now" variant="primary" onPress={onPlay} />
    <Keycap label="Hide" onPress={onHide} />
  </Glass>
);

const styles = StyleSheet.create({ card: { position: "absolute", right: 48, bottom: 170, gap: 12 } });
