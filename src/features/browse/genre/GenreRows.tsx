import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import type { LibraryPage } from "../../../source/contract/library";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { NothingHere } from "../NothingHere";
import { PosterRow } from "../PosterRow";
import { usePosterWidth } from "../rowWidths";

type GenreRowsProps = {
  label: string;
  movies?: LibraryPage;
  shows?: LibraryPage;
  onSeeAll: (show: "movies" | "shows") => void;
};

/** The best films and the best shows of a genre. */
export const GenreRows = ({ label, movies, shows, onSeeAll }: GenreRowsProps) => {
  const { gutter } = useLayout();
  const width = usePosterWidth();
  if (!movies || !shows) {
    const waiting = <RowSkeleton itemWidth={width} itemHeight={Math.round(width * 1.5)} />;
    return (
      <>
        {waiting}
        {waiting}
      </>
    );
  }
  if (movies.total === 0 && shows.total === 0) {
    return (
      <Box style={{ paddingHorizontal: gutter }}>
        <NothingHere>{`Nothing in ${label} in the library yet.`}</NothingHere>
      </Box>
    );
  }
  const row = (show: "movies" | "shows", heading: string, { items, total }: LibraryPage) => (
    <PosterRow
      heading={`${heading} · ${total.toLocaleString("en-US")}`}
      titles={items}
      width={width}
      action={<Keycap size="sm" label="See all" onPress={() => onSeeAll(show)} />}
      testID={`genre-${show}`}
    />
  );
  return (
    <>
      {row("movies", "Movies", movies)}
      {row("shows", "Shows", shows)}
    </>
  );
};
