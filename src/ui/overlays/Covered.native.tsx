import { StyleSheet, View } from "react-native";
import type { CoveredProps } from "./coveredProps";

/** What an open layer may lie over. Phones know no dialogs, and would read on behind them. */
export const Covered = ({ covered, children }: CoveredProps) => (
  // Without a view of its own for good, what it holds would move to another one with each change.
  <View aria-hidden={covered} collapsable={false} pointerEvents="box-none" style={styles.whole}>
    {children}
  </View>
);

const styles = StyleSheet.create({ whole: { flex: 1 } });
