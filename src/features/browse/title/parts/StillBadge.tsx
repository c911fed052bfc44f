/*
 * Lays a line of small text on a dark plate, so that it can be read over any picture. Presses pass
 * through it to what lies beneath.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";

/**
 * The text has to be one string, so build a mixed one with a template.
 */
type StillBadgeProps = { color: string; size?: number; children: string };

/** A short note in the corner of an episode's picture. */
export const StillBadge = ({ color, size = 9, children }: StillBadgeProps) => (
  <Box pointerEvents="none" style={styles.badge}>
    <T mono size={size} weight="700" color={color}>
      {children}
    </T>
  </Box>
);

const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    top: 6,
    right: 6,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: "rgba(6,8,12,0.78)",
  },
});
