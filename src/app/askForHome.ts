import { parseRoute } from "../navigation/routes/parseRoute";
import { firstPicture } from "../platform/firstPicture";
import { page } from "../platform/page";
import type { Source } from "../source/contract/Source";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../source/homeQueries";
import { askQuery, prefetchQuery, recallQuery } from "../source/query/queriesOf";
import type { Query } from "../source/query/query";
import { settingsQuery } from "../source/settingsQuery";

/** Home as the device kept it, held for its screen to draw. */
const recallHome = async (source: Source) => {
  const home = await recallQuery(source, homeQuery);
  if (!home) return false;
  const titles = recallQuery(source, homeTitlesQuery(homeTitleIds(home)));
  await recallQuery(source, homeHeroesQuery(home.heroIds));
  return (await titles) !== undefined;
};

/**
 * Settles once home can be drawn, if the device has kept it: its screen asks the server by itself. Otherwise home's
 * questions are asked before there is a screen for them, since the answers take longer than drawing it.
 */
export const askForHome = async (source: Source) => {
  if (!source.getSession() || parseRoute(page.location?.hash ?? "").name !== "home") return firstPicture.goOn();
  // Everything is drawn again when they come later.
  prefetchQuery(source, settingsQuery).catch(() => {});
  if (await recallHome(source)) return;

  firstPicture.goOn();
  const ask = <T>(query: Query<T>) => askQuery(source, query, () => {});
  const askForTitles = async () => {
    const home = await ask(homeQuery);
    await Promise.all([ask(homeHeroesQuery(home.heroIds)), ask(homeTitlesQuery(homeTitleIds(home)))]);
  };
  // The screen asks the same, and hears of failures.
  askForTitles().catch(() => {});
};
