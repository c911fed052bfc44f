/*
 * Sets a divider, the Quick Connect button and a line for its failure below one another. It keeps
 * no state: a press goes straight to onPress, and the error and the wish for focus come from the
 * caller.
 */
import { StyleSheet, View } from "react-native";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FocusButton } from "../FocusButton";
import { FailureLine } from "./FailureLine";

/**
 * Without an error the failure line is still rendered, with nothing inside it.
 */
type QuickConnectOfferProps = { error?: string; takesFocus: boolean; onPress: () => void };

/** The other way in, below the password's. */
export const QuickConnectOffer = ({ error, takesFocus, onPress }: QuickConnectOfferProps) => (
  <View style={styles.offer}>
    <View aria-hidden style={styles.divider}>
      <View style={styles.line} />
      <T mono size={11} weight="700" color={colors.faint}>
        OR
      </T>
      <View style={styles.line} />
    </View>
    <FocusButton icon="link" label="Quick Connect" takesFocus={takesFocus} onPress={onPress} testID="quick-connect" />
    <FailureLine testID="quick-connect-error">{error}</FailureLine>
  </View>
);

/**
 * Both lines flex equally, which keeps the word between them centred.
 */
const styles = StyleSheet.create({
  offer: { alignSelf: "stretch", gap: 16 },
  divider: { flexDirection: "row", alignItems: "center", gap: 12 },
  line: { flex: 1, height: 1, backgroundColor: colors.line },
});
