/*
 * Shows a finished sentence beside a button for trying again. Unlike LoadFailed it takes no error,
 * so the caller words the whole message.
 */
import { StyleSheet } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type RetryNoteProps = {
  text: string;
  onRetry: () => void;
  /**
   * Gives the button the primary look; left out, it gets the default one.
   */
  primary?: boolean;
  testID?: string;
  keyTestID?: string;
};

/** Tells what couldn't be loaded, and loads it again. */
export const RetryNote = ({ text, onRetry, primary = false, testID, keyTestID }: RetryNoteProps) => (
  <Box role="status" testID={testID} style={styles.row}>
    <T size={14} color={colors.muted} lines={3} style={styles.text}>
      {text}
    </T>
    <Keycap
      icon="refresh"
      size="sm"
      label="Try again"
      variant={primary ? "primary" : "default"}
      testID={keyTestID}
      onPress={onRetry}
    />
  </Box>
);

/**
 * The text shrinks before it overflows, and the button moves to a second line where both don't
 * fit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  text: { flexShrink: 1 },
});
