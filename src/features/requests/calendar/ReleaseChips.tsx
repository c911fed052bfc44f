/*
 * Draws the two small labels of a release: how far off its day is, and what sort of release it is.
 * Each picks a text and its colours and hands them to one shared chip, which keeps the text to a
 * single line and may shrink in a tight row.
 */
import { StyleSheet } from "react-native";
import { countdown } from "../../../lib/countdown";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { hexToRgba } from "../../../ui/theme/color";
import { glass } from "../../../ui/theme/glass";
import { colors } from "../../../ui/theme/tokens";
import type { ReleaseGroup } from "../releases/groupReleases";
import { kindLabel } from "./kindLabel";

const ReleaseChip = ({ label, color, border }: { label: string; color: string; border: string }) => {
  const space = { paddingHorizontal: 7, paddingVertical: 4, borderRadius: 7 };
  return (
    <Box style={[styles.chip, space, { borderColor: border }]}>
      <T mono lines={1} size={10} weight="700" color={color}>
        {label}
      </T>
    </Box>
  );
};

/** How long until a release. */
export const When = ({ entry, today }: { entry: { date: string }; today: string }) => {
  // Days are YYYY-MM-DD texts, which compare in calendar order. With today "2026-03-14", the 13th
  // counts as over and takes the success colour, while the 14th itself still takes the warning
  // colour.
  const color = entry.date < today ? colors.success : colors.warning;
  return <ReleaseChip label={countdown(entry.date, today)} color={color} border={hexToRgba(color, 0.45)} />;
};

export const KindChip = ({ entry }: { entry: ReleaseGroup }) => {
  const { accent } = useTheme();
  const isFilm = entry.kind === "movie";
  return (
    <ReleaseChip
      label={kindLabel(entry)}
      color={isFilm ? accent.color : colors.text}
      border={isFilm ? accent.glow(0.45) : "rgba(255,255,255,0.2)"}
    />
  );
};

const styles = StyleSheet.create({ chip: { ...glass(0.72, 12), flexShrink: 1 } });
