import { StyleSheet, View, type ViewProps } from "react-native";
import { Pulse } from "../../../ui/motion/Pulse";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FocusButton } from "../FocusButton";
import { CodeCells } from "./CodeCells";
import { FailureLine } from "./FailureLine";

type CodeViewProps = {
  code: string;
  /** Whose sign-in the code is for, where it can't be read above. */
  userName?: string;
  ranOut: boolean;
  /** Why there is no new code. */
  error?: string;
  onNewCode: () => void;
  onUsePassword: () => void;
};

const BREATH_MS = 1200;

// Tells the remote's Back key that this view closes by itself.
const marked = { dataSet: { closesOnBack: "1" } } as ViewProps;

/** The Quick Connect code, until it has been approved on another device. */
export const CodeView = ({ code, userName, ranOut, error, onNewCode, onUsePassword }: CodeViewProps) => (
  <View {...marked} style={styles.view} testID="quick-connect-view">
    {userName && (
      <T size={16} style={styles.centred}>
        {`Signing in again as ${userName}`}
      </T>
    )}
    <CodeCells code={code} />
    <Box role="status" style={styles.status}>
      <Pulse ms={BREATH_MS} active={!ranOut}>
        <Box style={styles.dot} />
      </Pulse>
      <T mono size={12} weight="700" color={colors.muted}>
        {ranOut ? "THIS CODE HAS RUN OUT" : "WAITING FOR APPROVAL"}
      </T>
    </Box>
    {ranOut && (
      <FocusButton icon="link" label="Get a new code" takesFocus onPress={onNewCode} testID="quick-connect-new" />
    )}
    <FailureLine testID="quick-connect-error">{error}</FailureLine>
    <FocusButton label="Use a password instead" takesFocus={!ranOut} onPress={onUsePassword} testID="use-password" />
  </View>
);

const styles = StyleSheet.create({
  view: { gap: 22 },
  centred: { textAlign: "center" },
  status: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 10 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.warning },
});
