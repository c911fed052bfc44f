import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { colors } from "../ui/theme/tokens";

/** A message that takes the place of a whole screen. */
export const WholePage = ({ children }: { children: ReactNode }) => <View style={styles.page}>{children}</View>;

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "center", padding: 24, backgroundColor: colors.bg },
});
