import { parseRoute } from "../navigation/routes/parseRoute";
import { page } from "../platform/page";
import type { Source } from "../source/contract/Source";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../source/homeQueries";
import { askQuery, prefetchQuery, queryKey } from "../source/query/queriesOf";
import type { Query } from "../source/query/query";
import { settingsQuery } from "../source/settingsQuery";

/** What the device kept of an earlier run, or else the answer. */
const firstAnswer = <T>(source: Source, query: Query<T>) =>
  new Promise<T>((resolve, reject) => {
    askQuery(source, query, resolve).then(resolve, reject);
  });

/**
 * Asks home's questions before there is a screen for them: the answers take longer than drawing it. When the device
 * has kept home, it settles once that can be drawn.
 */
export const askForHome = async (source: Source) => {
  if (!source.getSession() || parseRoute(page.location?.hash ?? "").name !== "home") return;

  const askForTitles = async () => {
    const home = await firstAnswer(source, homeQuery);
    const titles = homeTitlesQuery(homeTitleIds(home));
    await Promise.all([firstAnswer(source, homeHeroesQuery(home.heroIds)), firstAnswer(source, titles)]);
  };
  // Everything is drawn again when they come later.
  prefetchQuery(source, settingsQuery).catch(() => {});
  // The screen asks the same, and hears of failures.
  const drawable = askForTitles().catch(() => {});
  const isKept = await source.queryStore?.get(queryKey(source, homeQuery.key, homeQuery.deps));
  if (isKept) await drawable;
};
