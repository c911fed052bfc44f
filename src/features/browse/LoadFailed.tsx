/*
 * Shows a centred message with the reason for a failure and a button that calls the retry it was
 * given.
 */
import { StyleSheet } from "react-native";
import { failureReason } from "../../lib/failureReason";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type LoadFailedProps = {
  /** "Couldn't load more" */
  what: string;
  /**
   * Can be anything that was thrown; failureReason turns it into the words after the colon, as in
   * "Couldn't load more: …".
   */
  error: unknown;
  onRetry: () => void;
};

/** Tells in place why something is missing, and tries again when asked to. */
export const LoadFailed = ({ what, error, onRetry }: LoadFailedProps) => (
  <Box role="status" style={styles.column}>
    <T size={14} color={colors.muted} lines={3} style={styles.text}>
      {`${what}: ${failureReason(error)}`}
    </T>
    <Keycap icon="refresh" size="sm" label="Try again" onPress={onRetry} />
  </Box>
);

/**
 * The width limit keeps a long reason in a readable column on wide screens.
 */
const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 12, paddingVertical: 24 },
  text: { textAlign: "center", maxWidth: 640 },
});
