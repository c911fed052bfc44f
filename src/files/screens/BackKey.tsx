/*
 * Draws a small key with a left chevron that runs the caller's handler and doesn't stretch across
 * a column.
 */
import { StyleSheet } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";

export const BackKey = ({ onPress }: { onPress: () => void }) => (
  <Keycap size="sm" icon="chevronLeft" label="Back" onPress={onPress} style={styles.key} />
);

const styles = StyleSheet.create({ key: { alignSelf: "flex-start" } });
