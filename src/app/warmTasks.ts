/*
 * Puts together the list of loads that are made ahead of time, some fetching code and some
 * fetching data through the source. The entries are functions, so importing the list starts none
 * of them; the features' own tasks run just before the last one.
 */
import { prefetchLibraryPage } from "../features/browse/library/libraryPages";
import { loadHlsEngine } from "../platform/video/loadHlsEngine";
import { homeHeroesQuery, homeQuery, homeTitleIds, homeTitlesQuery } from "../source/homeQueries";
import { prefetchQuery } from "../source/query/queriesOf";
import { screenChunks } from "./screenChunks";
import type { WarmTask } from "./warming/usePrefetchPages";
import { FEATURES } from "./wiring/features";

/**
 * The first answer holds the ids that the other two queries are asked with, so they can't run side
 * by side.
 */
const warmHome: WarmTask = async (source) => {
  const home = await prefetchQuery(source, homeQuery);
  await prefetchQuery(source, homeHeroesQuery(home.heroIds));
  await prefetchQuery(source, homeTitlesQuery(homeTitleIds(home)));
};

/** What the user is likely to open next, fetched in this order once the page is quiet. */
export const WARM_TASKS: readonly WarmTask[] = [
  async () => screenChunks.player(),
  loadHlsEngine,
  warmHome,
  (source) => prefetchLibraryPage(source, "movie"),
  (source) => prefetchLibraryPage(source, "series"),
  ...FEATURES.flatMap(({ warmTasks = [] }) => warmTasks),
  async () => screenChunks.account(),
];
