/*
 * Draws a row of keycaps that acts as a tab list and scrolls sideways. It holds no choice of its
 * own: the caller passes the selected value and learns of presses through onChange. Each tab's
 * place is reported from its layout, so that the opened one can be scrolled into view.
 */
import { StyleSheet, View } from "react-native";
import { Keycap } from "../../ui/kit/Keycap";
import { keyRim } from "../../ui/kit/keyRim";
import { Scroller } from "../../ui/scroll/Scroller";
import { useShowOpened } from "../../ui/scroll/useShowOpened";

type TabStripProps<Value extends string> = {
  label: string;
  tabs: readonly { value: Value; label: string; href?: string }[];
  /**
   * Undefined selects no tab, as while the one to open isn't known.
   */
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** On a television, the chosen tab takes the focus when it is shown. */
  preferFocus?: boolean;
};

/** Tabs in one line, which scrolls where it is too long. */
export const TabStrip = <Value extends string>({ label, tabs, value, onChange, preferFocus }: TabStripProps<Value>) => {
  const { strip, stripProps, placeOf } = useShowOpened(value);
  return (
    <Scroller
      {...stripProps}
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      role="tablist"
      accessibilityLabel={label}
      style={[styles.scroller, keyRim.outside]}
      contentContainerStyle={[styles.strip, keyRim.inside]}
    >
      {tabs.map((tab) => {
        // Only the selected tab may ask for the focus; the rest get false even when preferFocus is
        // set.
        const selected = tab.value === value;
        // The wrapper exists to measure the tab. Its presentation role keeps it from standing
        // between the tab list and its tabs for screen readers.
        return (
          <View key={tab.value} role="presentation" onLayout={placeOf(tab.value)}>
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
    </Scroller>
  );
};

/**
 * Without growth the strip stays as tall as its tabs instead of taking free height in a column.
 */
const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  strip: { gap: 8 },
});
