/*
 * Frames the entries of a menu with a role, a spoken label and even spacing. TrackMenu and
 * PlaylistChooser share it, so one can replace the other in the same frame.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../../../ui/primitives/Box";

export const MenuBody = ({ label, children }: { label: string; children: ReactNode }) => (
  <Box role="menu" aria-label={label} style={styles.menu}>
    {children}
  </Box>
);

const styles = StyleSheet.create({ menu: { padding: 12, gap: 8 } });
