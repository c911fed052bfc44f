import { StyleSheet } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";

/** For whoever reaches the end of a grid without scrolling. */
export const MoreButton = ({ onPress, testID }: { onPress: () => void; testID: string }) => (
  <Box style={styles.row}>
    <Keycap size="sm" label="Load more" testID={testID} onPress={onPress} />
  </Box>
);

const styles = StyleSheet.create({ row: { alignItems: "center", paddingVertical: 24 } });
