/*
 * Renders a Keycap as a menu item; `style` comes after the spread, so callers can override role,
 * size and lines but not the entry's style.
 */
import { StyleSheet } from "react-native";
import { Keycap, type KeycapProps } from "./Keycap";

/** One entry of a menu. */
export const MenuButton = (key: KeycapProps) => (
  <Keycap role="menuitem" size="sm" lines={2} {...key} style={styles.entry} />
);

const styles = StyleSheet.create({
  entry: { height: "auto", minHeight: 40, paddingVertical: 8, justifyContent: "flex-start" },
});
