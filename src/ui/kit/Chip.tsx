/*
 * Draws a short label in a small rounded box, on glass when it lies over a picture and on a faint
 * bordered fill otherwise.
 */
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { hexToRgba } from "../theme/color";
import { glass } from "../theme/glass";
import { web } from "../theme/web";

type ChipProps = {
  label: string;
  color?: string;
  /** Laid over a picture. */
  onArt?: boolean;
};

/**
 * A given color tints the text and, on the web, its glow; it passes through hexToRgba, so give it
 * as hex.
 */
export const Chip = ({ label, color, onArt = false }: ChipProps) => (
  <Box style={[styles.chip, onArt ? glass(0.45, 14) : styles.plain]}>
    <T
      mono
      lines={1}
      size={12}
      weight="700"
      color={color}
      style={color && web({ textShadow: `0 0 10px ${hexToRgba(color, 0.6)}` })}
    >
      {label}
    </T>
  </Box>
);

/**
 * Shrinking and the width limit let a long label be cut to its one line.
 */
const styles = StyleSheet.create({
  chip: { flexShrink: 1, maxWidth: "100%", paddingHorizontal: 9, paddingVertical: 5, borderRadius: 7 },
  plain: { borderWidth: 1, borderColor: "rgba(255,255,255,0.16)", backgroundColor: "rgba(255,255,255,0.1)" },
});
