/*
 * Draws a row of keys, scrolled sideways, for moving between the library's sections on a phone.
 * The sections come from the shared navigation items, without home, and the page says which one is
 * active. Once the active key has been laid out, the row scrolls to it.
 */
import { useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { Keycap } from "../ui/kit/Keycap";
import { useLayout } from "../ui/metrics/useLayout";
import { Scroller } from "../ui/scroll/Scroller";
import { useRouter } from "./Router";
import type { SectionName } from "./sections";
import { useNavItems } from "./useNavItems";

/** The library's sections at the top of a phone's library pages, where the tab bar has one tab for all of them. */
export const LibraryTop = ({ active }: { active: Exclude<SectionName, "home"> }) => {
  const { phone, gutter } = useLayout();
  const { navigate } = useRouter();
  const sections = useNavItems();
  const row = useRef<ScrollView>(null);
  // Comes after the hooks, which have to run in the same order at each drawing, also when a window
  // turns from phone to wider.
  if (!phone) return null;

  // The negative margin lets the row reach the screen's edges, and the equal padding lines its
  // first key up with the page's contents.
  return (
    <Scroller
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      role="navigation"
      accessibilityLabel="Library"
      testID="library-top"
      style={[styles.row, { marginHorizontal: -gutter }]}
      contentContainerStyle={[styles.keys, { paddingHorizontal: gutter }]}
    >
      {sections
        .filter(({ name }) => name !== "home")
        .map(({ name, label, icon, route }) => {
          const selected = name === active;
          // Leaves two gutters before the key, so that part of its neighbour shows: with a gutter
          // of 16, a key at 200 scrolls the row to 168, and one at 20 to 0.
          const showCurrent = (left: number) =>
            row.current?.scrollTo({ x: Math.max(0, left - 2 * gutter), animated: false });
          // The key's position is known only after layout, hence the scroll from onLayout. A press
          // on the active key does nothing, and any other replaces the history entry, so going
          // back leaves the library instead of walking through its sections.
          return (
            <View key={name} onLayout={({ nativeEvent }) => selected && showCurrent(nativeEvent.layout.x)}>
              <Keycap
                size="sm"
                role="link"
                label={label}
                icon={icon}
                selected={selected}
                aria-current={selected || undefined}
                testID={`library-top-${name}`}
                onPress={() => selected || navigate(route, { replace: true })}
              />
            </View>
          );
        })}
    </Scroller>
  );
};

/**
 * Without flexGrow 0 the scroll view would take spare height from the page.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  // The buttons' walls and their focus outline reach beyond them.
  keys: { gap: 8, paddingVertical: 6 },
});
