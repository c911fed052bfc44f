import { useMemo } from "react";
import type { Title } from "../../../source/contract/titles";
import { useSettled } from "../../../source/hooks/useSettled";
import { useKept } from "../../../ui/visit/useKept";
import type { AnimeFilter } from "./AnimeFilters";
import { buildAnimeGenres, genreChip } from "./lists/animeGenres";
import { animePage } from "./lists/animePage";

const PAUSE_MS = 150;
const NONE: readonly Title[] = [];

/** What the user looks for among the anime that is loaded. `genre` comes with the route. */
export const useAnimeFilter = (titles: readonly Title[] = NONE, genre?: string) => {
  const [typed, setTyped] = useKept("typed", "");
  const search = useSettled(typed, PAUSE_MS).trim();
  const [filter, setFilter] = useKept<AnimeFilter>("filter", { show: "all", sort: "rating" });

  const chips = useMemo(() => buildAnimeGenres(titles), [titles]);
  const chip = useMemo(() => (genre === undefined ? undefined : genreChip(titles, genre)), [titles, genre]);
  const isFiltering = chip !== undefined || search !== "";
  const found = useMemo(() => {
    if (!isFiltering) return NONE;
    return animePage(titles, { ...filter, names: chip?.names, search, start: 0, limit: titles.length }).items;
  }, [titles, isFiltering, filter, chip, search]);

  return { typed, setTyped, search, filter, setFilter, chips, genre: chip?.label, isFiltering, found };
};

export type AnimeFiltering = ReturnType<typeof useAnimeFilter>;
