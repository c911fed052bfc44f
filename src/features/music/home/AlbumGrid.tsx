/*
 * Shows albums as a headed grid of cards, whose measures come from a hook that other layouts can
 * share. The width it works out sets the cell, the square art and the card drawn in it, so the
 * three agree.
 */
import { useCallback } from "react";
import type { Album } from "../../../source/contract/music";
import { CardGrid } from "../../../ui/grid/CardGrid";
import { useGrid, useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { AlbumCard } from "../tiles/AlbumCard";

const PHONE_GAP = 14;

/** Two cards a line on phones; elsewhere the grid of all pages. */
export const useAlbumGrid = () => {
  // Both hooks run before the choice, since React needs the same hooks in each render.
  const { phone, width, gutter } = useLayout();
  const grid = useGrid("poster");
  // A width of 390 with gutters of 20 leaves 390 - 40 - 14 = 336, so 168 a card. Rounding down
  // keeps two cards and their gap within the line.
  return phone
    ? { columns: 2, gap: PHONE_GAP, cardW: Math.floor((width - 2 * gutter - PHONE_GAP) / 2), inset: 0 }
    : grid;
};

type AlbumGridProps = {
  albums: readonly Album[];
  onNearEnd: () => void;
};

export const AlbumGrid = ({ albums, onNearEnd }: AlbumGridProps) => {
  const { phone, tv, gutter } = useLayout();
  const { columns, gap, cardW, inset } = useAlbumGrid();
  // Stays the same function until the card width changes, so a new render alone gives the grid no
  // new `draw`.
  const draw = useCallback((album: Album) => <AlbumCard album={album} size={cardW} />, [cardW]);
  return (
    <Box style={{ paddingHorizontal: gutter + inset, gap: phone ? 14 : 20 }}>
      <Heading size={phone ? 19 : tv ? 20 : 26}>Albums</Heading>
      <CardGrid
        items={albums}
        columns={columns}
        gap={gap}
        cardWidth={cardW}
        artHeight={cardW}
        textHeight={50}
        draw={draw}
        onNearEnd={onNearEnd}
        label="Albums"
      />
    </Box>
  );
};
