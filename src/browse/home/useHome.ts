import { useMemo } from "react";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../../source/homeQueries";
import { useQuery } from "../../source/query/useQuery";
import type { TitleLookup } from "./homeRow";

/** The record of home, and the titles that its banner and its rows name. */
export const useHome = () => {
  const home = useQuery(homeQuery);
  const heroes = useQuery(homeHeroesQuery(home.data?.heroIds ?? []));
  const ids = useMemo(() => homeTitleIds(home.data), [home.data]);
  const rowTitles = useQuery(homeTitlesQuery(ids));
  const titles: TitleLookup = useMemo(
    () => new Map(rowTitles.data?.map((title) => [title.id, title])),
    [rowTitles.data],
  );
  return { home, heroes, titles };
};
