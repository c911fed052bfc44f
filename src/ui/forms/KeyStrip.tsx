import { StyleSheet, View, type ViewProps } from "react-native";
import { keyRim } from "../kit/keyRim";
import { useLayout } from "../metrics/useLayout";
import { Scroller } from "../scroll/Scroller";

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
        style={keyRim.outside}
        contentContainerStyle={[keyRim.inside, { gap }]}
      >
        {children}
      </Scroller>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap" },
});
