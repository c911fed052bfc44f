import { ScrollView, StyleSheet } from "react-native";
import { Keycap } from "../ui/kit/Keycap";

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

/** Tabs in one line, which scrolls where it is too long. */
export const TabStrip = <Value extends string>({ label, tabs, value, onChange, preferFocus }: TabStripProps<Value>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    role="tablist"
    accessibilityLabel={label}
    style={styles.scroller}
    contentContainerStyle={styles.strip}
  >
    {tabs.map((tab) => (
      <Keycap
        key={tab.value}
        role="tab"
        size="sm"
        label={tab.label}
        name={tab.value}
        href={tab.href}
        selected={tab.value === value}
        preferFocus={preferFocus && tab.value === value}
        onPress={() => onChange(tab.value)}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, margin: -RIM },
  strip: { padding: RIM, gap: 8 },
});
