/*
 * Sweeps a bar over its track with an Animated value from useLoadingLoop. When the hook gives no
 * value, the bar gets no transform and stands still.
 */
import { Animated } from "react-native";
import { useLoadingLoop } from "../motion/useLoadingLoop";
import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { scanBarStyles as styles } from "./scanBarStyles";

const SWEEP_MS = 1100;

/** A light that sweeps along its track while something is looked for. */
export const ScanBar = ({ width }: { width: number }) => {
  const { color } = useTheme().accent;
  const loop = useLoadingLoop(SWEEP_MS, "sweep");
  // For a width of 140 the offset runs from -42 to 147, past the track's right end.
  const sweep = loop && {
    transform: [{ translateX: loop.interpolate({ inputRange: [0, 1], outputRange: [-0.3 * width, 1.05 * width] }) }],
  };
  return (
    <Box aria-hidden style={[styles.track, { width }]}>
      <Animated.View style={[styles.bar, { backgroundColor: color }, sweep]} />
    </Box>
  );
};
