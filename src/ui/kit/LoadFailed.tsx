import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { failureReason, failureSentence } from "../../lib/failureReason";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";
import { Keycap } from "./Keycap";
import { Message } from "./Message";

type LoadFailedProps = {
  /** "The books couldn't load" */
  title: string;
  /** Why. Absent where the title says it all. */
  error?: unknown;
  onRetry: () => void;
  /** In a line beside what has loaded, and not in the place of it all. */
  inline?: boolean;
  /** 1 where it is all that a page shows. */
  level?: number;
  testID?: string;
  /** Other ways on. */
  children?: ReactNode;
};

/** Tells why something is missing, and asks for it again. */
export const LoadFailed = ({ title, error, onRetry, inline, level, testID, children }: LoadFailedProps) => {
  if (inline) {
    return (
      <Box role="status" testID={testID} style={styles.line}>
        <T size={14} color={colors.muted} lines={3} style={styles.text}>
          {error === undefined ? title : `${title}: ${failureReason(error)}`}
        </T>
        <Keycap icon="refresh" size="sm" label="Try again" onPress={onRetry} />
      </Box>
    );
  }
  return (
    <Box role="status">
      <Message
        title={title}
        level={level}
        text={error === undefined ? undefined : failureSentence(error)}
        testID={testID}
      >
        <Keycap icon="refresh" label="Try again" variant="primary" preferFocus onPress={onRetry} />
        {children}
      </Message>
    </Box>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  text: { flexShrink: 1 },
});
