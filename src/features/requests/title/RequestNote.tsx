import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type RequestNoteProps = { children: string; error?: unknown; onRetry?: () => void };

/** Tells in the place of a title why there is none. After a failure it can be asked for again. */
export const RequestNote = ({ children, error, onRetry }: RequestNoteProps) => (
  <Glass role="status" style={styles.panel}>
    <T weight="700" size={17} style={styles.text}>
      {children}
    </T>
    {error !== undefined && (
      <>
        <T size={14} color={colors.muted} style={styles.text}>
          {failureSentence(error)}
        </T>
        <Keycap icon="refresh" size="sm" label="Try again" onPress={onRetry} />
      </>
    )}
  </Glass>
);

const styles = StyleSheet.create({
  panel: { alignItems: "center", gap: 12, paddingVertical: 32 },
  text: { textAlign: "center" },
});
