import { StyleSheet } from "react-native";
import { TvScaled } from "../../ui/metrics/TvScaled";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/** In the place of titles that there are none of. */
export const NothingHere = ({ children }: { children: string }) => (
  <TvScaled>
    <T size={16} color={colors.muted} style={styles.line}>
      {children}
    </T>
  </TvScaled>
);

const styles = StyleSheet.create({ line: { paddingVertical: 24 } });
