import { useRef } from "react";
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from "react-native";
import { Keycap } from "../ui/kit/Keycap";
import { useLayout } from "../ui/metrics/useLayout";

type TabStripProps<Value extends string> = {
  label: string;
  tabs: readonly { value: Value; label: string; href?: string }[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** On a television, the chosen tab takes the focus when it is shown. */
  preferFocus?: boolean;
};

/** The room that a focused key's ring and growth need. */
const RIM = 6;
/** Shows that there is more behind the last tab in view. */
const PEEK = 30;

/** Tabs in one line, which scrolls where it is too long. */
export const TabStrip = <Value extends string>({ label, tabs, value, onChange, preferFocus }: TabStripProps<Value>) => {
  const { width, gutter } = useLayout();
  const strip = useRef<ScrollView>(null);

  /** A link may open a tab that lies beyond the line's end. */
  const showOpened = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const room = width - 2 * gutter;
    const end = layout.x + layout.width + RIM;
    if (end > room) strip.current?.scrollTo({ x: end - room + PEEK, animated: false });
  };

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      role="tablist"
      accessibilityLabel={label}
      style={styles.scroller}
      contentContainerStyle={styles.strip}
    >
      {tabs.map((tab) => {
        const selected = tab.value === value;
        return (
          <View key={tab.value} role="presentation" onLayout={selected ? showOpened : undefined}>
            <Keycap
              role="tab"
              size="sm"
              label={tab.label}
              name={tab.value}
              href={tab.href}
              selected={selected}
              preferFocus={preferFocus && selected}
              onPress={() => onChange(tab.value)}
            />
          </View>
        );
      })}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, margin: -RIM },
  strip: { padding: RIM, gap: 8 },
});
