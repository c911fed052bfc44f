/*
 * Lays out all books in a grid and works out how wide covers are in rows. The two widths have
 * different sources: rows take theirs from useCoverWidth, the grid's cards from useGrid.
 */
import { useCallback } from "react";
import type { Book } from "../../../source/contract/books";
import { CardGrid } from "../../../ui/grid/CardGrid";
import { useGrid, useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { BookCover } from "./BookCover";

/** The width of the books that stand in a row. */
export const useCoverWidth = () => {
  const { phone } = useLayout();
  return useRowCardWidth("poster", phone ? 104 : 150);
};

/** The whole library. */
export const BookGrid = ({ books }: { books: readonly Book[] }) => {
  // The gutter is joined with the grid's inset as padding, so the heading starts at the same edge
  // as the covers.
  const { phone, tv, gutter } = useLayout();
  const { columns, gap, cardW, inset } = useGrid();
  // Keeps its identity until the card width changes, so a mere new render doesn't hand the grid a
  // new draw function.
  const draw = useCallback((book: Book) => <BookCover book={book} width={cardW} />, [cardW]);
  return (
    <Box style={{ paddingHorizontal: gutter + inset, gap: phone ? 14 : 20 }}>
      <Heading size={phone ? 19 : tv ? 20 : 26}>Library</Heading>
      <CardGrid
        items={books}
        columns={columns}
        gap={gap}
        cardWidth={cardW}
        artHeight={1.5 * cardW}
        textHeight={66}
        draw={draw}
        label="Library"
      />
    </Box>
  );
};
