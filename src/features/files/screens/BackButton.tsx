/*
 * Draws the small "Back" key, held to the left of its column; where it leads is up to the caller.
 */
import { StyleSheet } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";

type BackButtonProps = { onPress: () => void; preferFocus?: boolean };

export const BackButton = ({ onPress, preferFocus }: BackButtonProps) => (
  <Keycap size="sm" icon="chevronLeft" label="Back" preferFocus={preferFocus} onPress={onPress} style={styles.key} />
);

const styles = StyleSheet.create({ key: { alignSelf: "flex-start" } });
