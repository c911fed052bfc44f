import { ScrollView, StyleSheet, View, type ViewProps } from "react-native";
import { useLayout } from "../metrics/useLayout";

/** The room that a focused key's ring and growth need. */
const RIM = 6;

/** Small keys that belong together; on a television they stay on one line, which scrolls. */
export const KeyStrip = ({ gap, style, children, ...view }: ViewProps & { gap?: number }) => {
  const { tv } = useLayout();
  if (!tv) {
    return (
      <View {...view} style={[styles.row, { gap }, style]}>
        {children}
      </View>
    );
  }
  return (
    <View {...view} style={style}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={[styles.strip, { gap }]}
      >
        {children}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap" },
  scroller: { margin: -RIM },
  strip: { padding: RIM },
});
