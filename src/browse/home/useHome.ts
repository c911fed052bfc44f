import { useEffect, useEffectEvent, useMemo } from "react";
import type { Title } from "../../source/contract/titles";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../../source/homeQueries";
import { useRetry } from "../../source/hooks/useRetry";
import { type QueryResult, useQuery } from "../../source/query/useQuery";
import { cardsOf, type TitleLookup } from "./homeRow";

/** Before home is known its titles are asked for by no id at all, and an empty answer is nothing to show. */
const unlessEmpty = <Entry>(answer: QueryResult<Entry[]>) => ({
  ...answer,
  data: answer.data?.length ? answer.data : undefined,
});

/** Lists carry no overviews. Home reads those of its banner's titles, which may have been asked for before that. */
const useOverviews = (home: QueryResult<unknown>, heroes: QueryResult<Title[]>) => {
  const complete = useEffectEvent(() => {
    if (heroes.data?.some(({ overview }) => !overview)) heroes.reload();
  });
  useEffect(() => {
    if (!home.loading) complete();
  }, [home.loading]);
};

/** What home is made of. Rows show up once the first of their titles are there. */
export const useHome = () => {
  const home = useQuery(homeQuery);
  const ids = useMemo(() => homeTitleIds(home.data), [home.data]);
  const heroes = unlessEmpty(useQuery(homeHeroesQuery(home.data?.heroIds ?? [])));
  const rowTitles = unlessEmpty(useQuery(homeTitlesQuery(ids)));
  useOverviews(home, heroes);
  useRetry(home);
  useRetry(heroes);
  useRetry(rowTitles);

  const titles: TitleLookup = useMemo(
    () => new Map(rowTitles.data?.map((title) => [title.id, title])),
    [rowTitles.data],
  );
  const rows = useMemo(() => home.data?.rows.filter((row) => cardsOf(row, titles).length > 0), [home.data, titles]);
  const isWaiting = !home.data || (ids.length > 0 && !rowTitles.data && (rowTitles.loading || !!rowTitles.error));
  return { home: home.data, heroes: heroes.data, rows, titles, isWaiting };
};
