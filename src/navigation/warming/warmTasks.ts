/*
 * Fills queries before a screen asks for them, each task needing only a source.
 */
import type { Source } from "../../source/contract/Source";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../../source/homeQueries";
import { prefetchQuery } from "../../source/query/queriesOf";
import type { Query } from "../../source/query/query";

/** Something that the user is likely to open next. */
export type WarmTask = (source: Source) => Promise<unknown>;

export const warmQuery =
  <T>(query: Query<T>): WarmTask =>
  (source) =>
    prefetchQuery(source, query);

export const warmHome: WarmTask = async (source) => {
  // Has to be awaited first, since the ids that the next two queries ask for come out of this
  // answer.
  const home = await prefetchQuery(source, homeQuery);
  await prefetchQuery(source, homeHeroesQuery(home.heroIds));
  await prefetchQuery(source, homeTitlesQuery(homeTitleIds(home)));
};
