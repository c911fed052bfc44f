/*
 * Heads the library with its name, a count and the controls for sorting. Televisions get a single
 * SortAndFilterKey with all the choices passed on, while phones and desktops get SortKeys, which
 * needs just the sort and its callback. Phones stack the two parts, other layouts set them side by
 * side.
 */
import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import type { TitleKind } from "../../source/contract/titles";
import { TvScaled } from "../../ui/metrics/TvScaled";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { libraryCount } from "./libraryCount";
import { SortAndFilterKey } from "./SortAndFilterKey";
import { SortKeys } from "./SortKeys";

/**
 * Borrows the props of SortAndFilterKey, so whatever that key comes to require is asked of this
 * header's callers too.
 */
type LibraryHeaderProps = ComponentProps<typeof SortAndFilterKey> & { kind: TitleKind; total?: number };

export const LibraryHeader = ({ kind, total, ...choices }: LibraryHeaderProps) => {
  const { phone, tv } = useLayout();
  return (
    <TvScaled>
      <Box style={phone ? styles.column : styles.row}>
        <Box style={styles.title}>
          <Heading level={1} size={phone ? 32 : tv ? 28 : 44}>
            {kind === "movie" ? "Movies" : "Shows"}
          </Heading>
          <T mono shadow size={12} weight="700" color={colors.textSoft} testID="library-count">
            {libraryCount(total, choices.genre)}
          </T>
        </Box>
        {tv ? (
          <SortAndFilterKey {...choices} />
        ) : (
          <Box style={!phone && styles.sort}>
            <SortKeys sort={choices.sort} onSort={choices.onSort} />
          </Box>
        )}
      </Box>
    </TvScaled>
  );
};

/**
 * The title takes the spare width and pushes the controls to the far end; the 480 applies off
 * phones only, where the keys share a row with it.
 */
const styles = StyleSheet.create({
  column: { gap: 16 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 24 },
  title: { flexGrow: 1, flexShrink: 1, gap: 4 },
  sort: { width: 480 },
});
