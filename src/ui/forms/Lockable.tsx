/*
 * Passes its children through untouched, or, when locked, puts a notice above them and dims them.
 * The lock works in two ways: the box ignores pointers, and `LockedContext` tells the controls
 * inside, which keys or a remote could still reach.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Icon } from "../icons/Icon";
import { LockedContext } from "../press/locked";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { radii } from "../theme/tokens";

/** Shows settings that the server's administrator has fixed, and lets nobody change them. */
export const Lockable = ({ locked = false, children }: { locked?: boolean; children: ReactNode }) => {
  const { accent } = useTheme();
  // The two results nest the children differently, so a change of `locked` mounts them anew and
  // loses their local state.
  if (!locked) return children;
  return (
    <Box style={styles.group}>
      <Box style={[styles.notice, { borderColor: accent.color, backgroundColor: accent.glow(0.1) }]}>
        <Icon name="lock" size={18} color={accent.color} />
        <T size={14} weight="700" style={styles.text}>
          Set by your admin. These settings apply to everyone on this server.
        </T>
      </Box>
      <Box pointerEvents="none" aria-disabled style={[styles.group, styles.locked]}>
        <LockedContext value={true}>{children}</LockedContext>
      </Box>
    </Box>
  );
};

/**
 * `group` spaces the notice from the settings and also the settings among themselves, which
 * otherwise would lose the gap of their surroundings.
 */
const styles = StyleSheet.create({
  group: { gap: 12 },
  notice: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: radii.md,
  },
  text: { flexShrink: 1 },
  locked: { opacity: 0.5 },
});
