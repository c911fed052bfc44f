/*
 * Offers the four ways to sort a library as one segmented control, and leaves keeping the choice
 * to its owner.
 */
import type { LibrarySort } from "../../../source/contract/library";
import { Segmented } from "../../../ui/kit/Segmented";
import { Box } from "../../../ui/primitives/Box";

/**
 * `as const` keeps each value a literal, so the options can be checked against `LibrarySort`;
 * plain strings would be too wide.
 */
const SORTS = [
  { value: "az", label: "A–Z" },
  { value: "added", label: "Added" },
  { value: "year", label: "Newest" },
  { value: "rating", label: "Top rated" },
] as const;

type SortKeysProps = {
  sort: LibrarySort;
  onSort: (sort: LibrarySort) => void;
  /** On a television, the chosen button takes the focus when it is shown. */
  focusSelected?: boolean;
};

export const SortKeys = ({ sort, onSort, focusSelected }: SortKeysProps) => (
  <Box testID="library-sort">
    <Segmented label="Sort" size="sm" options={SORTS} value={sort} onChange={onSort} focusSelected={focusSelected} />
  </Box>
);
