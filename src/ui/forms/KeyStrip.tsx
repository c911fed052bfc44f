import { StyleSheet, View, type ViewProps } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Scroller } from "../scroll/Scroller";

/** The room that a focused button's ring and growth need. */
const RIM = 6;

type KeyStripProps = ViewProps & {
  gap?: number;
  /** Phones, too, keep them on one line. */
  oneLine?: boolean;
};

/** Small buttons that belong together; on a television they stay on one line, which scrolls. */
export const KeyStrip = ({ gap, oneLine = false, style, children, ...view }: KeyStripProps) => {
  const { tv, phone } = useLayout();
  if (!tv && !(phone && oneLine)) {
    return (
      <View {...view} style={[styles.row, { gap }, style]}>
        {children}
      </View>
    );
  }
  return (
    <View {...view} style={style}>
      <Scroller
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={[styles.strip, { gap }]}
      >
        {children}
      </Scroller>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap" },
  scroller: { margin: -RIM },
  strip: { padding: RIM },
});
