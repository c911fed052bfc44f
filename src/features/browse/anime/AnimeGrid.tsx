import { useMemo } from "react";
import type { Title } from "../../../source/contract/titles";
import { useKept } from "../../../ui/visit/useKept";
import { MoreButton } from "../MoreButton";
import { NothingHere } from "../NothingHere";
import { PosterGrid } from "../PosterGrid";
import { noMatch } from "./animeTexts";

const STEP = 48;

type AnimeGridProps = {
  /** Tells one choice of genre, kind and order from another: each begins with the first step. */
  view: string;
  titles: readonly Title[];
  /** Whether the catalogue is still on its way. */
  loading: boolean;
  genre?: string;
  search: string;
};

/** What matches, in steps. */
export const AnimeGrid = ({ view, titles, loading, genre, search }: AnimeGridProps) => {
  const [steps, setSteps] = useKept("steps", { view, limit: STEP });
  const limit = steps.view === view ? steps.limit : STEP;
  const shown = useMemo(() => titles.slice(0, limit), [titles, limit]);
  const more = () => setSteps({ view, limit: Math.min(limit, titles.length) + STEP });
  const isCut = limit < titles.length;
  return (
    <>
      {titles.length === 0 && !loading && <NothingHere>{noMatch({ genre, search })}</NothingHere>}
      <PosterGrid
        titles={shown}
        total={titles.length}
        loading={loading}
        onNearEnd={isCut ? more : undefined}
        label="Anime"
        testID="anime-grid"
      />
      {isCut && <MoreButton testID="anime-more" onPress={more} />}
    </>
  );
};
