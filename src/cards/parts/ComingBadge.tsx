/*
 * Lays one line of text from `comingLabel` over the top of a poster, stretched between its sides
 * with a gap of 6. It takes no pointer events, so hovering and pressing reach the card beneath.
 */
import { StyleSheet } from "react-native";
import type { Title } from "../../source/contract/titles";
import { comingLabel } from "../../source/releaseHint";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { glass } from "../../ui/theme/glass";
import { colors } from "../../ui/theme/tokens";

/** Tells on a poster when the title comes out. */
export const ComingBadge = ({ title, size }: { title: Title; size: number }) => (
  <Box testID="coming-badge" pointerEvents="none" style={styles.badge}>
    <T mono weight="700" size={size} color={colors.warning} lines={1}>
      {comingLabel(title)}
    </T>
  </Box>
);

/**
 * `glass` is spread first, so the values after it win, such as the border's colour.
 */
const styles = StyleSheet.create({
  badge: {
    ...glass(0.72, 12),
    position: "absolute",
    top: 6,
    left: 6,
    right: 6,
    alignItems: "center",
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderRadius: 7,
    borderColor: "rgba(255,207,51,0.45)",
  },
});
