import { StyleSheet } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { clock, dayOf } from "../clock";
import { CHANNEL_WIDTH } from "./GuideRow";
import { SLOT, TURN_SLOTS, WINDOW_SLOTS } from "./guideWindow";

/** How far back the guide can be turned, in slots. */
const EARLIEST = -4;

type GuideHeadProps = { windowStart: number; offset: number; onOffset(offset: number): void };

/** The day and the times above the guide, and the buttons that turn it. */
export const GuideHead = ({ windowStart, offset, onOffset }: GuideHeadProps) => (
  <Box style={styles.head}>
    <Box style={styles.keys}>
      <T mono lines={1} size={12} weight="700" color={colors.textSoft} style={styles.day}>
        {dayOf(windowStart)}
      </T>
      <Keycap
        icon="chevronLeft"
        size="sm"
        accessibilityLabel="Earlier"
        disabled={offset <= EARLIEST}
        onPress={() => onOffset(offset - TURN_SLOTS)}
      />
      <Keycap label="Now" size="sm" selected={offset === 0} onPress={() => onOffset(0)} />
      <Keycap icon="chevronRight" size="sm" accessibilityLabel="Later" onPress={() => onOffset(offset + TURN_SLOTS)} />
    </Box>
    {Array.from({ length: WINDOW_SLOTS }, (_, slot) => (
      <Box key={slot} style={styles.slot}>
        <T mono lines={1} size={12} color={colors.textSoft}>
          {clock(windowStart + slot * SLOT)}
        </T>
      </Box>
    ))}
  </Box>
);

const styles = StyleSheet.create({
  head: { flexDirection: "row", height: 40, alignItems: "center" },
  // Beside the times, and above the buttons of the channels, from where a remote's Up finds them.
  keys: { width: CHANNEL_WIDTH, flexDirection: "row", alignItems: "center", gap: 8, paddingRight: 10 },
  day: { flexGrow: 1, flexShrink: 1 },
  slot: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    height: 24,
    justifyContent: "center",
    // A time in letters written from the right would start at the other end.
    alignItems: "flex-start",
    paddingLeft: 8,
    borderLeftWidth: 1,
    borderLeftColor: colors.line,
  },
});
