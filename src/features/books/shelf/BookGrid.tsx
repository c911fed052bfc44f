import { type RefObject, useCallback } from "react";
import type { Book } from "../../../source/contract/books";
import { CardGrid, type CardGridHandle } from "../../../ui/grid/CardGrid";
import { useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { BookCover } from "./BookCover";

const PHONE_COLUMNS = 3;

/** The width of the books that stand in a row. */
export const useCoverWidth = () => {
  const { phone } = useLayout();
  return useRowCardWidth("poster", phone ? 104 : 150);
};

const useShelf = () => {
  const { phone, width, gutter } = useLayout();
  const cover = useCoverWidth();
  const room = width - 2 * gutter;
  const gap = phone ? 12 : 22;
  if (phone) {
    return { columns: PHONE_COLUMNS, gap, cover: Math.floor((room - (PHONE_COLUMNS - 1) * gap) / PHONE_COLUMNS) };
  }
  return { columns: Math.max(1, Math.floor((room + gap) / (cover + gap))), gap, cover };
};

type BookGridProps = { grid: RefObject<CardGridHandle | null>; books: readonly Book[] };

/** The whole library. */
export const BookGrid = ({ grid, books }: BookGridProps) => {
  const { phone, tv, gutter } = useLayout();
  const { columns, gap, cover } = useShelf();
  const draw = useCallback((book: Book) => <BookCover book={book} width={cover} />, [cover]);
  return (
    <Box style={{ paddingHorizontal: gutter, gap: phone ? 14 : 20 }}>
      <Heading size={phone ? 19 : tv ? 20 : 26}>Library</Heading>
      <CardGrid
        ref={grid}
        items={books}
        columns={columns}
        gap={gap}
        cardWidth={cover}
        artHeight={1.5 * cover}
        textHeight={66}
        draw={draw}
        label="Library"
      />
    </Box>
  );
};
