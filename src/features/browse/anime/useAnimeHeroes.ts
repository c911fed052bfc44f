import { useMemo, useState } from "react";
import { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import type { Title } from "../../../source/contract/titles";
import { homeQuery } from "../../../source/homeQueries";
import { peekQuery } from "../../../source/query/queriesOf";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { animeTrendingQuery } from "./animeQueries";
import { keepSlide, pickAnimeHeroes } from "./lists/animeRows";

const NONE: Title[] = [];

/** The anime that trends on home, as far as home has been loaded, and then what was added last. */
export const useAnimeHeroes = (added: readonly Title[], animeIds: ReadonlySet<string>) => {
  const source = useSource();
  const [trendingIds] = useState(
    () =>
      peekQuery(source, homeQuery)
        ?.rows.find(({ id }) => id === "trending")
        ?.items.map(({ titleId }) => titleId) ?? [],
  );
  const { data: trending, error } = useQuery(animeTrendingQuery(trendingIds));
  const settled = trendingIds.length === 0 || trending !== undefined || error !== undefined;
  const picked = useMemo(
    () => (settled ? pickAnimeHeroes(trending ?? [], added, animeIds) : NONE),
    [settled, trending, added, animeIds],
  );

  const [held, setHeld] = useState({ picked, heroes: picked });
  const rotation = useHeroRotation(held.heroes.length);
  // More of the catalogue arrives while the first slide is on show already.
  if (held.picked !== picked) {
    setHeld({ picked, heroes: keepSlide(picked, held.heroes[rotation.index]?.id, rotation.index) });
  }
  return { heroes: held.heroes, rotation };
};
