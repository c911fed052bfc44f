import { type Ref, useCallback } from "react";
import { PosterCard } from "../../cards/PosterCard";
import { useOpenTitle } from "../../cards/useOpenTitle";
import type { Title } from "../../source/contract/titles";
import { CardGrid, type CardGridHandle } from "../../ui/grid/CardGrid";
import { useGrid } from "../../ui/metrics/useLayout";

type PosterGridProps = {
  ref?: Ref<CardGridHandle>;
  titles: readonly Title[];
  total?: number;
  /** Whether placeholders stand for titles on their way. */
  loading?: boolean;
  onNearEnd?: () => void;
  label: string;
  testID: string;
};

/** A picture's gap, a name and a line of facts. */
const TEXT_HEIGHT = 42;

/** Any number of titles as posters. */
export const PosterGrid = ({ titles, loading = false, ...grid }: PosterGridProps) => {
  const { columns, gap, cardW, inset } = useGrid();
  const open = useOpenTitle();
  const draw = useCallback((title: Title) => <PosterCard title={title} width={cardW} onPress={open} />, [cardW, open]);
  return (
    <CardGrid
      {...grid}
      items={titles}
      loading={loading ? (titles.length > 0 ? 6 : 12) : 0}
      columns={columns}
      gap={gap}
      cardWidth={cardW}
      artHeight={Math.round(cardW * 1.5)}
      textHeight={TEXT_HEIGHT}
      draw={draw}
      style={{ marginHorizontal: inset }}
    />
  );
};
