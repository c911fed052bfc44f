import { useCallback, useEffect, useEffectEvent, useMemo } from "react";
import type { Title } from "../../../source/contract/titles";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../../../source/homeQueries";
import { useCurrent } from "../../../source/hooks/useCurrent";
import { useRetry } from "../../../source/hooks/useRetry";
import { type QueryResult, useQuery } from "../../../source/query/useQuery";
import { cardsOf, type TitleLookup } from "./homeRow";

/** Before home is known its titles are asked for by no id at all, and an empty answer is nothing to show. */
const unlessEmpty = <Entry>(answer: QueryResult<Entry[]>) => ({
  ...answer,
  data: answer.data?.length ? answer.data : undefined,
});

/**
 * Reading home brings places and marks of its titles along, which may have been asked for before that. Lists carry no
 * overviews: home reads those of its banner's titles.
 */
const useTitlesOfHome = (home: QueryResult<unknown>, heroes: QueryResult<Title[]>, rows: QueryResult<Title[]>) => {
  const complete = useEffectEvent(() => {
    if (heroes.data?.some(({ overview }) => !overview)) heroes.reload();
    if (rows.data) rows.reload();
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
  useTitlesOfHome(home, heroes, rowTitles);
  useCurrent(home.reload);
  useRetry(home);
  useRetry(heroes);
  useRetry(rowTitles);

  const titles: TitleLookup = useMemo(
    () => new Map(rowTitles.data?.map((title) => [title.id, title])),
    [rowTitles.data],
  );
  const rows = useMemo(() => home.data?.rows.filter((row) => cardsOf(row, titles).length > 0), [home.data, titles]);
  const isWaiting = !home.data || (ids.length > 0 && !rowTitles.data && (rowTitles.loading || !!rowTitles.error));
  const isEmpty = !isWaiting && home.data?.heroIds.length === 0 && rows?.length === 0;
  const isIncomplete = home.data?.incomplete === true && !home.loading;
  const rowsFailure = isWaiting ? (home.data ? rowTitles.error : home.error) : undefined;
  const failure = rowsFailure ?? (isWaiting || heroes.data ? undefined : heroes.error);
  const hasGap = isIncomplete || failure !== undefined;
  const showsNothing = !heroes.data && !rows?.length;

  const reload = useCallback(() => {
    home.reload();
    if (rowTitles.error) rowTitles.reload();
    if (heroes.error) heroes.reload();
  }, [home.reload, rowTitles.error, rowTitles.reload, heroes.error, heroes.reload]);
  return {
    home: isWaiting ? undefined : home.data,
    heroes: heroes.data,
    /** False for a server whose titles have no art that is wide enough. */
    hasBanner: home.data?.heroIds.length !== 0,
    /** None while they are still on their way. */
    rows: isWaiting && !rowsFailure ? undefined : (rows ?? []),
    titles,
    isEmpty,
    /** Something is missing, and may come when it is asked for again. */
    hasGap,
    hasFailed: showsNothing && (isEmpty ? isIncomplete : failure !== undefined),
    failure,
    reload,
  };
};
