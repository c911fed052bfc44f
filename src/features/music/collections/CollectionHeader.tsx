/*
 * Lays out the top of a collection's page: the back button, the cover, the words with their chips
 * and buttons, and readouts at the side. It keeps no state and asks for no data; the caller passes
 * cover and buttons ready to draw. The layout's flags decide the spacing, the title's size and
 * whether cover and words stand in a row or a column.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Chip } from "../../../ui/kit/Chip";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { LedReadout } from "../../../ui/kit/LedReadout";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { useTheme } from "../../../ui/theme/appearance";
import { MusicBackButton } from "./MusicBackButton";

type CollectionHeaderProps = {
  eyebrow: string;
  title: string;
  /**
   * Each text is also the chip's React key, so no two may be the same.
   */
  chips: readonly string[];
  /**
   * Drawn as it comes, so its size is up to the caller.
   */
  cover: ReactNode;
  /** Buttons. */
  actions: ReactNode;
  /**
   * Not drawn on phones and low screens, even when given. The labels serve as React keys and have
   * to differ.
   */
  readouts?: readonly { label: string; value: string | number }[];
};

/** What an album, an artist or a playlist is, and what can be done with all of it. */
export const CollectionHeader = ({ eyebrow, title, chips, cover, actions, readouts = [] }: CollectionHeaderProps) => {
  // A stacked layout puts the cover above the words, and then low no longer matters for the
  // alignment. For the title, phone or low goes before tv: 28, then 32, otherwise 44. Only a
  // television limits it to three lines.
  const { phone, tv, low, stacked, gutter } = useLayout();
  const { accent } = useTheme();
  return (
    <Box style={{ paddingHorizontal: gutter }}>
      <Box style={tv || low ? styles.closer : styles.header}>
        <MusicBackButton />
        <Box style={stacked ? styles.column : [styles.row, low && styles.top]}>
          {cover}
          <Box style={[styles.words, stacked && styles.wide]}>
            <Eyebrow color={accent.color} dot={accent.color}>
              {eyebrow}
            </Eyebrow>
            <Heading level={1} size={phone || low ? 28 : tv ? 32 : 44} lines={tv ? 3 : undefined}>
              {title}
            </Heading>
            <Box style={styles.line}>
              {chips.map((chip) => (
                <Chip key={chip} label={chip} />
              ))}
            </Box>
            <Box style={[styles.line, styles.keys]}>{actions}</Box>
          </Box>
          {!phone && !low && readouts.length > 0 && (
            <Box style={styles.readouts}>
              {readouts.map((readout) => (
                <LedReadout key={readout.label} {...readout} />
              ))}
            </Box>
          )}
        </Box>
      </Box>
    </Box>
  );
};

/**
 * In a row, words starts from a basis of 0 and grows into what cover and readouts leave free. In a
 * column the basis would be its height, so wide sets it back to auto and has to come after words
 * in the list of styles.
 */
const styles = StyleSheet.create({
  header: { gap: 24 },
  closer: { gap: 14 },
  column: { alignItems: "center", gap: 20 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 32 },
  top: { alignItems: "flex-start" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 14 },
  wide: { width: "100%", flexBasis: "auto" },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  keys: { gap: 12, marginTop: 6 },
  readouts: { gap: 12, minWidth: 120 },
});
