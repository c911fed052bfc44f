/*
 * Puts a centred button for loading more inside TvScaled. It holds no state: whether there is
 * more, and what a press loads, is up to the caller.
 */
import { StyleSheet } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { TvScaled } from "../../ui/metrics/TvScaled";
import { Box } from "../../ui/primitives/Box";

/** For whoever reaches the end of a grid without scrolling. */
export const MoreKey = ({ onPress, testID }: { onPress: () => void; testID: string }) => (
  <TvScaled>
    <Box style={styles.row}>
      <Keycap size="sm" label="Load more" testID={testID} onPress={onPress} />
    </Box>
  </TvScaled>
);

const styles = StyleSheet.create({ row: { alignItems: "center", paddingVertical: 24 } });
