/*
 * Draws a thin upright line across the guide's programme area at the present moment, or nothing
 * when the window shows other hours. It takes no presses and is hidden from screen readers.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../../ui/primitives/Box";
import { useTheme } from "../../../ui/theme/appearance";
import { hexToRgba } from "../../../ui/theme/color";
import { CHANNEL_WIDTH } from "./GuideRow";
import { guideWindow } from "./guideWindow";
import { placeInWindow } from "./ProgramBlock";

/** Where the present moment stands among the programmes: behind them, and faint enough for their names. */
export const NowLine = ({ now, windowStart }: { now: number; windowStart: number }) => {
  const { accent } = useTheme();
  // placeInWindow holds outside moments at the edge, so without this check the line would stick
  // there. Within a window of 180 minutes, 45 minutes after its start gives 25%.
  if (now < windowStart || now >= guideWindow(windowStart).windowEnd) return null;
  return (
    <Box style={styles.programs} pointerEvents="none" aria-hidden>
      <Box
        style={[
          styles.line,
          { left: `${placeInWindow(now, windowStart) * 100}%`, backgroundColor: hexToRgba(accent.color, 0.5) },
        ]}
      />
    </Box>
  );
};

const styles = StyleSheet.create({
  programs: { position: "absolute", left: CHANNEL_WIDTH, right: 0, top: -6, bottom: 0 },
  line: { position: "absolute", top: 0, bottom: 0, width: 2 },
});
