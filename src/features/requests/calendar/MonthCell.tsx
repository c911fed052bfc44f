/*
 * Draws one day of a month as a button, with its number and a hint of its releases: names where
 * there is room, dots on a phone. It holds no selection of its own; the parent says which day is
 * selected and gets the pressed one back through onSelect. The selected cell is also the one put
 * forward for a television's focus. The column style is exported so that other parts of a week can
 * take the same width.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { dayHeading } from "../../../lib/countdown";
import { counted } from "../../../lib/counted";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { selectedState } from "../../../ui/kit/selectedState";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline, focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import type { ReleaseGroup } from "../releases/groupReleases";

type MonthCellProps = {
  /**
   * Year first with leading zeros, as in YYYY-MM-07. The number shown is cut from the ninth
   * character on, "07", and Number makes it 7.
   */
  day: string;
  today: string;
  entries: readonly ReleaseGroup[];
  selected: boolean;
  onSelect: (day: string) => void;
};

/**
 * Holds for names and dots alike. With 5 releases the names end in "+2 MORE", while the dots just
 * stop at 3; the accessibility label still counts all 5.
 */
const SHOWN = 3;

/** An equal share of a week. It begins with more than a cell's padding, or empty places would get less than days. */
export const monthColumn = { flexGrow: 1, flexShrink: 1, flexBasis: "10%" } as const;

const Names = ({ entries }: Pick<MonthCellProps, "entries">) => {
  const { accent } = useTheme();
  return (
    <>
      {entries.slice(0, SHOWN).map(({ key, kind, title }) => (
        <T key={key} size={11} lines={1} color={kind === "movie" ? accent.color : colors.textSoft}>
          {title.name}
        </T>
      ))}
      {entries.length > SHOWN && (
        <T mono size={9} color={colors.muted}>
          {`+${entries.length - SHOWN} MORE`}
        </T>
      )}
    </>
  );
};

/**
 * The dots carry no text, so colour alone tells a movie from the rest.
 */
const Dots = ({ entries }: Pick<MonthCellProps, "entries">) => {
  const { accent } = useTheme();
  return (
    <Box style={styles.dots}>
      {entries.slice(0, SHOWN).map(({ key, kind }) => (
        <Box key={key} style={[styles.dot, { backgroundColor: kind === "movie" ? accent.color : colors.textSoft }]} />
      ))}
    </Box>
  );
};

export const MonthCell = ({ day, today, entries, selected, onSelect }: MonthCellProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  const cell = useRef<TapNode>(null);
  useTVPreferredFocus(cell, selected);
  const isToday = day === today;
  // Comparing the strings works because dates written year first sort by time. Today is tested
  // first, since its number lies on the accent colour and needs an ink that can be read there.
  const ink = isToday ? colors.onAccent : day < today ? colors.faint : colors.text;
  // Later styles win, so the selected border must come after the cell's own, and the focus look
  // comes last.
  return (
    <Tap
      ref={cell}
      role="button"
      {...selectedState("button", selected)}
      name={day}
      accessibilityLabel={`${dayHeading(day, today)}, ${counted(entries.length, "release")}`}
      onPress={() => onSelect(day)}
      style={({ hovered, focused }) => [
        styles.cell,
        phone ? styles.low : styles.high,
        entries.length > 0 && styles.filled,
        selected && { borderColor: accent.color },
        hovered && styles.lifted,
        focusRing(focused, colors.text),
        focusOutline(focused, accent.color),
      ]}
    >
      <Box style={[styles.number, phone && styles.centred, isToday && { backgroundColor: accent.color }]}>
        <T size={13} weight="700" color={ink}>
          {String(Number(day.slice(8)))}
        </T>
      </Box>
      {phone ? <Dots entries={entries} /> : <Names entries={entries} />}
    </Tap>
  );
};

/**
 * The heights are fixed, so every week is equally tall however much comes out in it. What doesn't
 * fit in a cell is cut off.
 */
const styles = StyleSheet.create({
  cell: {
    ...monthColumn,
    gap: 3,
    overflow: "hidden",
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.08)",
    borderRadius: 12,
  },
  low: { height: 52, padding: 4 },
  high: { height: 112, padding: 8 },
  filled: { backgroundColor: "rgba(255,255,255,0.06)" },
  lifted: { transform: [{ translateY: -2 }] },
  number: { alignSelf: "flex-start", minWidth: 24, alignItems: "center", paddingHorizontal: 6, borderRadius: 10 },
  centred: { alignSelf: "center" },
  dots: { flexDirection: "row", justifyContent: "center", gap: 3 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
