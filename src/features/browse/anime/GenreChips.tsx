/*
 * Draws the genre buttons and reports the picked label, keeping no choice of its own. "All" and a
 * second press on the chosen genre both report undefined, which is how the caller learns that no
 * genre is wanted. The same buttons go into wrapping lines on wide screens and into one scrolling
 * line on phones.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import type { GenreChip } from "./lists/animeGenres";

type GenreChipsProps = {
  chips: readonly GenreChip[];
  /** The label of the chosen one. */
  selected?: string;
  onPick: (label?: string) => void;
};

export const GenreChips = ({ chips, selected, onPick }: GenreChipsProps) => {
  // Without genres even "All" is left out, as there would be nothing to choose between.
  if (chips.length === 0) return null;
  return (
    <Line>
      <Keycap
        size="sm"
        label="All"
        selected={selected === undefined}
        testID="anime-chip-all"
        onPress={() => onPick()}
      />
      {chips.map(({ label, count }) => {
        // Letter case is ignored, since the chosen label may be spelled differently from the
        // chip's. With nothing selected the comparison is with undefined and no chip matches.
        const isSelected = label.toLowerCase() === selected?.toLowerCase();
        return (
          <Keycap
            key={label}
            size="sm"
            label={`${label} ${count}`}
            accessibilityLabel={label}
            selected={isSelected}
            testID={`anime-chip-${label}`}
            onPress={() => onPick(isSelected ? undefined : label)}
          />
        );
      })}
    </Line>
  );
};

/** Phones have too little room for lines of buttons, and scroll one from edge to edge. */
const Line = ({ children }: { children: ReactNode }) => {
  // The negative margin lets the line scroll to the screen's edges, and the padding of the same
  // size keeps the first button level with the rest of the page.
  const { phone, gutter } = useLayout();
  if (!phone) {
    return (
      <Box role="group" aria-label="Genre" style={[styles.keys, styles.wrapping]}>
        {children}
      </Box>
    );
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="group"
      accessibilityLabel="Genre"
      style={[styles.line, { marginHorizontal: -gutter }]}
      contentContainerStyle={[styles.keys, { paddingHorizontal: gutter }]}
    >
      {children}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  // The buttons' walls and their focus outline reach beyond them.
  keys: { flexDirection: "row", gap: 8, paddingVertical: 6 },
  wrapping: { flexWrap: "wrap" },
  line: { flexGrow: 0 },
});
