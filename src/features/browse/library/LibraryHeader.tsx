/*
 * Shows the page's name and count next to the means to sort it. A television gets one key that
 * holds both sorting and genres, while other layouts get the sort keys alone, so there the genre
 * has to be chosen elsewhere on the page. The header keeps no state: choices and count come in as
 * props.
 */
import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { PageTitle } from "../../../navigation/PageTitle";
import type { TitleKind } from "../../../source/contract/titles";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { CountLine } from "../CountLine";
import { SortAndFilterKey } from "./SortAndFilterKey";
import { SortKeys } from "./SortKeys";

type Counted = { total?: number; loading: boolean };

/** "2,500 titles · Comedy" */
const libraryCount = ({ total, loading }: Counted, genre?: string) => {
  // An unknown total isn't zero: it reads "Loading…" while a request runs, and is blank after
  // that.
  if (total === undefined) return loading ? "Loading…" : "";
  // Only exactly 1 is singular, so 0 gives "0 titles". The separator in a large number follows the
  // locale.
  const count = `${total.toLocaleString()} ${total === 1 ? "title" : "titles"}`;
  return genre ? `${count} · ${genre}` : count;
};

/**
 * Taking the props of `SortAndFilterKey` lets `choices` be spread into it whole.
 */
type LibraryHeaderProps = ComponentProps<typeof SortAndFilterKey> & { kind: TitleKind; counted: Counted };

export const LibraryHeader = ({ kind, counted, ...choices }: LibraryHeaderProps) => {
  const { phone, tv } = useLayout();
  return (
    <Box style={phone ? styles.column : styles.row}>
      <Box style={styles.title}>
        <PageTitle>{kind === "movie" ? "Movies" : "Shows"}</PageTitle>
        <CountLine testID="library-count">{libraryCount(counted, choices.genre)}</CountLine>
      </Box>
      {tv ? (
        <SortAndFilterKey {...choices} />
      ) : (
        <Box style={!phone && styles.sort}>
          <SortKeys sort={choices.sort} onSort={choices.onSort} />
        </Box>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  column: { gap: 16 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 24 },
  title: { flexGrow: 1, flexShrink: 1, gap: 4 },
  sort: { width: 480 },
});
