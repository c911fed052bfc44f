/*
 * Lays out what a search has found, according to the chosen scope. For "all" it stacks the top
 * result, a row each of movies and shows, and the people; any other scope fills the page with a
 * single grid. It draws from the lists that `useSearch` has already split by kind.
 */
import { useOpenTitle } from "../../../cards/useOpenTitle";
import type { SearchScope } from "../../../source/contract/library";
import type { Title } from "../../../source/contract/titles";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { PosterGrid } from "../PosterGrid";
import { PosterRow } from "../PosterRow";
import { usePosterWidth } from "../rowWidths";
import { PeopleGrid, PeopleRow } from "./People";
import { TopResult } from "./TopResult";
import type { Search } from "./useSearch";

type SearchResultsProps = {
  search: Search;
  scope: SearchScope;
  topResult?: Title;
};

export const SearchResults = ({ search, scope, topResult }: SearchResultsProps) => {
  const { gutter } = useLayout();
  const width = usePosterWidth();
  const open = useOpenTitle();
  const { movies, shows, people } = search;
  // Goes around the top result and the grids only. The rows are drawn without this padding.
  const side = { paddingHorizontal: gutter };
  if (scope === "all") {
    return (
      <>
        {topResult && (
          <Box style={side}>
            <TopResult key={topResult.id} title={topResult} onOpen={open} />
          </Box>
        )}
        <PosterRow heading={`Movies · ${movies.length}`} titles={movies} width={width} testID="search-movies" />
        <PosterRow heading={`Shows · ${shows.length}`} titles={shows} width={width} testID="search-shows" />
        <PeopleRow people={people} />
      </>
    );
  }
  // The scope is the grid's key, so a change from movies to shows mounts a new grid, and no state
  // of the old one carries over to the other titles.
  return (
    <Box style={side}>
      {scope === "people" ? (
        <PeopleGrid people={people} />
      ) : (
        <PosterGrid
          key={scope}
          titles={scope === "movies" ? movies : shows}
          label={scope === "movies" ? "Movies" : "Shows"}
          testID={`search-grid-${scope}`}
        />
      )}
    </Box>
  );
};
