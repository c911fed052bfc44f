import { type DimensionValue, StyleSheet } from "react-native";
import type { Program } from "../../../source/contract/livetv";
import { Led } from "../../../ui/kit/Led";
import { Tap } from "../../../ui/press/Tap";
import type { TapProps } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { hexToRgba } from "../../../ui/theme/color";
import { colors } from "../../../ui/theme/tokens";
import { clock, clockSpan } from "../clock";
import { isOn, SLOT, WINDOW_SLOTS } from "./guideWindow";
import { rowFocus } from "./rowFocus";

const WINDOW = WINDOW_SLOTS * SLOT;

/** A moment's place in the window, as a part of its width; what lies outside stands at the edge. */
export const placeInWindow = (moment: number, windowStart: number) =>
  Math.min(1, Math.max(0, (moment - windowStart) / WINDOW));

/** A narrower block has no room for its times, and little for its name. */
const SHORT_PX = 110;
/** Here not even a word would fit. */
const TINY_PX = 48;

const percent = (part: number): DimensionValue => `${part * 100}%`;

type ProgramBlockProps = {
  program: Program;
  /** Where its block ends. */
  until: number;
  channelName: string;
  windowStart: number;
  /** The width of the whole window on screen. */
  room: number;
  now: number;
  chosen: boolean;
  recorded: boolean;
} & Pick<TapProps, "onPress" | "onKeyDown">;

/** A programme in the guide, as long as it lasts. */
export const ProgramBlock = ({
  program,
  until,
  channelName,
  windowStart,
  room,
  now,
  chosen,
  recorded,
  ...presses
}: ProgramBlockProps) => {
  const { accent } = useTheme();
  const { name, start, isLive, isNew } = program;
  const left = placeInWindow(start, windowStart);
  const width = placeInWindow(until, windowStart) - left;
  const isShort = width * room < SHORT_PX;
  const mark = isLive ? " · LIVE" : isNew ? " · PREMIERE" : "";
  return (
    <Box style={[styles.place, { left: percent(left), width: percent(width) }]}>
      <Tap
        role="button"
        name={`program ${program.id}`}
        accessibilityLabel={`${name}, ${channelName}, ${clock(start)}`}
        aria-pressed={chosen}
        style={({ focused, hovered }) => [
          styles.block,
          isShort && styles.short,
          isOn({ start, end: until }, now) && styles.onNow,
          hovered && styles.hovered,
          chosen && { ...styles.chosen, borderColor: accent.color, backgroundColor: hexToRgba(accent.color, 0.2) },
          rowFocus(focused, accent.color),
        ]}
        {...presses}
      >
        <Box style={styles.line}>
          {recorded && <Led on size={8} color={colors.danger} />}
          {width * room > TINY_PX && (
            <T lines={isShort ? 3 : 1} size={isShort ? 11 : 14} weight="600" style={styles.name}>
              {name}
            </T>
          )}
        </Box>
        {!isShort && (
          <T mono lines={1} size={10} color={colors.muted} style={styles.times}>
            {clockSpan(program) + mark}
          </T>
        )}
      </Tap>
    </Box>
  );
};

const styles = StyleSheet.create({
  // Even the shortest programme can be pressed.
  place: { position: "absolute", top: 2, bottom: 2, minWidth: 12, paddingHorizontal: 2 },
  block: {
    flexGrow: 1,
    justifyContent: "center",
    gap: 3,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: "rgba(255,255,255,0.07)",
  },
  short: { paddingHorizontal: 6 },
  onNow: { backgroundColor: "rgba(255,255,255,0.13)" },
  hovered: { backgroundColor: "rgba(255,255,255,0.2)" },
  // Hundreds of fine borders would cost a browser more than all the rest of the guide.
  chosen: { borderWidth: 1, paddingHorizontal: 9 },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { flexShrink: 1 },
  // Below the name's start, also in letters written from the right.
  times: { alignSelf: "flex-start", maxWidth: "100%" },
});
