import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { Keycap } from "./Keycap";
import { Problem } from "./NotLoaded";

/** Why something couldn't be read, with the key that asks for it again. */
export const RetryProblem = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <Box style={styles.problem}>
    <Problem text={text} />
    <Keycap size="sm" icon="refresh" label="Try again" onPress={onRetry} />
  </Box>
);

const styles = StyleSheet.create({ problem: { alignItems: "flex-start", gap: 12 } });
