/*
 * Draws a track with a filled part as wide as the given share of it, in the theme's accent colour
 * unless another is passed. The same percentage, rounded, is what a labelled bar reports to screen
 * readers.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { clamp } from "../../lib/clamp";
import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { web } from "../theme/web";

type ProgressBarProps = {
  /** From 0 to 1. */
  value: number;
  height?: number;
  color?: string;
  track?: string;
  /** What is in progress; without it the bar only decorates what text beside it tells. */
  label?: string;
  style?: StyleProp<ViewStyle>;
};

export const ProgressBar = ({
  value,
  height = 5,
  color,
  track = "rgba(255,255,255,0.22)",
  label,
  style,
}: ProgressBarProps) => {
  const { accent } = useTheme();
  const fill = color ?? accent.color;
  // Values out of range stop at the ends: 1.4 gives 100 and -0.2 gives 0, so the fill never
  // overruns its track.
  const percent = clamp(value, 0, 1) * 100;
  // An empty label counts as none, so such a bar is hidden from screen readers too.
  const meaning = label
    ? ({
        role: "progressbar",
        "aria-label": label,
        "aria-valuemin": 0,
        "aria-valuemax": 100,
        "aria-valuenow": Math.round(percent),
      } as const)
    : { "aria-hidden": true };
  return (
    <Box {...meaning} style={[styles.track, { height, borderRadius: height / 2, backgroundColor: track }, style]}>
      <Box
        style={[
          { width: `${percent}%`, height, borderRadius: height / 2, backgroundColor: fill },
          web({ boxShadow: `0 0 8px ${fill}` }),
        ]}
      />
    </Box>
  );
};

const styles = StyleSheet.create({ track: { alignItems: "flex-start" } });
