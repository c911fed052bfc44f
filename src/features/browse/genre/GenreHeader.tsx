import { StyleSheet } from "react-native";
import { PageTitle } from "../../../navigation/PageTitle";
import { useRouter } from "../../../navigation/Router";
import type { LibrarySort } from "../../../source/contract/library";
import { Keycap } from "../../../ui/kit/Keycap";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { CountLine } from "../CountLine";
import { SORT_OPTIONS } from "../sortOptions";
import { type GenreShow, type GenreTotals, genreCounts, showOptions } from "./genreShows";

type GenreHeaderProps = {
  label: string;
  totals: GenreTotals;
  show: GenreShow;
  onShow: (show: GenreShow) => void;
  sort: LibrarySort;
  onSort: (sort: LibrarySort) => void;
  /** Whether the totals stay unknown for now. */
  failed: boolean;
};

/** Below this width, the choices beside a genre would leave its name no room. */
const ONE_COLUMN = 920;

export const GenreHeader = ({ label, totals, show, onShow, sort, onSort, failed }: GenreHeaderProps) => {
  const { navigate } = useRouter();
  const { width } = useLayout();
  const oneColumn = width < ONE_COLUMN;
  const { movies, shows } = totals;
  return (
    <Box style={oneColumn ? styles.column : styles.row}>
      <Box style={styles.title}>
        <Keycap
          icon="chevronLeft"
          size="sm"
          label="Search"
          role="link"
          style={styles.search}
          onPress={() => navigate({ name: "search", query: "" })}
        />
        <PageTitle testID="genre-title">{label}</PageTitle>
        {movies !== undefined && shows !== undefined ? (
          <CountLine>{genreCounts(movies, shows)}</CountLine>
        ) : (
          !failed && <ScanLine label="Finding titles" />
        )}
      </Box>
      <Box style={[styles.controls, !oneColumn && styles.beside]}>
        <Segmented label="Show" size="sm" options={showOptions(totals)} value={show} onChange={onShow} />
        {show !== "all" && <Segmented label="Sort" size="sm" options={SORT_OPTIONS} value={sort} onChange={onSort} />}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  column: { gap: 16 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 24 },
  title: { flexGrow: 1, flexShrink: 1, gap: 6 },
  search: { alignSelf: "flex-start", marginBottom: 6 },
  controls: { gap: 10 },
  beside: { width: 520 },
});
