/*
 * Shows why the calendar couldn't be loaded, with a button that calls onRetry.
 */
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * The error may be of any type, so its text is left to failureSentence. The button asks for the
 * focus because it is the one thing here that can be pressed.
 */
export const CalendarFailed = ({ error, onRetry }: { error: unknown; onRetry: () => void }) => (
  <Glass role="status" style={styles.panel}>
    <Heading size={20}>Couldn't load the calendar</Heading>
    <T size={14} color={colors.muted} style={styles.text}>
      {failureSentence(error)}
    </T>
    <Keycap icon="refresh" size="sm" label="Try again" preferFocus onPress={onRetry} />
  </Glass>
);

const styles = StyleSheet.create({
  panel: { alignItems: "center", gap: 12, paddingVertical: 32 },
  text: { textAlign: "center" },
});
