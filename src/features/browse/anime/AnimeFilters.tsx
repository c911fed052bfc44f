/*
 * Offers two choices, which kind of anime to show and how to sort it. It keeps no state of its
 * own: the current filter comes in, and each change goes out as a whole new filter.
 */
import { StyleSheet } from "react-native";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { SORT_OPTIONS } from "../sortOptions";
import type { AnimeQuery } from "./lists/animePage";

/**
 * Both fields are required here, so each control has a value to mark as chosen.
 */
export type AnimeFilter = Required<Pick<AnimeQuery, "show" | "sort">>;

/**
 * The constant assertion keeps the values as literal types instead of plain strings.
 */
const SHOWS = [
  { value: "all", label: "All" },
  { value: "shows", label: "Shows" },
  { value: "movies", label: "Movies" },
] as const;

type AnimeFiltersProps = { filter: AnimeFilter; onFilter: (filter: AnimeFilter) => void };

/**
 * Each change copies the filter and replaces one field, so choosing "movies" leaves the order as
 * it was.
 */
export const AnimeFilters = ({ filter, onFilter }: AnimeFiltersProps) => {
  const { phone } = useLayout();
  return (
    <Box style={phone ? styles.column : styles.row}>
      <Box style={!phone && styles.choice}>
        <Segmented
          label="Show"
          size="sm"
          options={SHOWS}
          value={filter.show}
          onChange={(show) => onFilter({ ...filter, show })}
        />
      </Box>
      <Box style={!phone && styles.choice}>
        <Segmented
          label="Sort"
          size="sm"
          options={SORT_OPTIONS}
          value={filter.sort}
          onChange={(sort) => onFilter({ ...filter, sort })}
        />
      </Box>
    </Box>
  );
};

/**
 * The fixed width holds only beside each other; on phones the choices stack without it.
 */
const styles = StyleSheet.create({
  column: { gap: 10 },
  row: { flexDirection: "row", gap: 24 },
  choice: { width: 340 },
});
