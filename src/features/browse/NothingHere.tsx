import { StyleSheet } from "react-native";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/** In the place of titles that there are none of. */
export const NothingHere = ({ children }: { children: string }) => (
  <T size={16} color={colors.muted} style={styles.line}>
    {children}
  </T>
);

const styles = StyleSheet.create({ line: { paddingVertical: 24 } });
