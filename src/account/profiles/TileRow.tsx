import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";

type TileRowProps = {
  tv: boolean;
  gap: number;
  maxWidth: number;
  /** The room that a focused tile needs at each side to grow. */
  lift: number;
  children: ReactNode;
};

/** One line that scrolls on a television, and several lines elsewhere. */
export const TileRow = ({ tv, gap, maxWidth, lift, children }: TileRowProps) =>
  tv ? (
    <ScrollView
      horizontal
      role="list"
      testID="profiles-row"
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={[styles.inLine, { gap, padding: lift }]}
    >
      {children}
    </ScrollView>
  ) : (
    <View role="list" testID="profiles-row" style={[styles.lines, { gap, maxWidth }]}>
      {children}
    </View>
  );

const styles = StyleSheet.create({
  line: { flexGrow: 0, alignSelf: "stretch" },
  inLine: { flexGrow: 1, justifyContent: "center" },
  lines: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center" },
});
