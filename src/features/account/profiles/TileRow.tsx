import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Scroller } from "../../../ui/scroll/Scroller";

type TileRowProps = {
  tv: boolean;
  gap: number;
  maxWidth: number;
  /** The room that a focused tile needs at each side to grow. */
  lift: number;
  children: ReactNode;
};

/** How far the light of the open profile's tile reaches: the line would cut it off. */
const GLOW = 16;

/** One line that scrolls on a television, and several lines elsewhere. */
export const TileRow = ({ tv, gap, maxWidth, lift, children }: TileRowProps) =>
  tv ? (
    <Scroller
      horizontal
      role="list"
      testID="profiles-row"
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={[styles.inLine, { gap, paddingHorizontal: lift, paddingVertical: lift + GLOW }]}
    >
      {children}
    </Scroller>
  ) : (
    <View role="list" testID="profiles-row" style={[styles.lines, { gap, maxWidth }]}>
      {children}
    </View>
  );

const styles = StyleSheet.create({
  line: { flexGrow: 0, alignSelf: "stretch", marginVertical: -GLOW },
  inLine: { flexGrow: 1, justifyContent: "center" },
  lines: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center" },
});
