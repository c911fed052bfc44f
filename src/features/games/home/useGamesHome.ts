import { useEffect } from "react";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { gamesQuery } from "../gamesQuery";
import { usePollWhileActive, useReloadUntilListed } from "../tiles/useWatchJobs";
import { gameRequestsQuery, platformsQuery } from "./gameQueries";

/** The library, and the requests that will add to it. */
export const useGamesHome = () => {
  const source = useSource();
  const answer = useQuery(gamesQuery);
  const { data: library, reload } = answer;
  const systems = useQuery(platformsQuery(library));
  const platforms = systems.data ?? [];
  const requests = useQuery(gameRequestsQuery(library));
  const { mine = [], all = [], settings } = requests.data ?? {};

  usePollWhileActive([...mine, ...all], requests.reload);

  const done = mine.filter(({ state }) => state === "done").length;
  useEffect(() => {
    if (done) reload();
  }, [done, reload]);

  // A game's own page tells first that it has arrived, and the kept library is then read anew.
  useReloadUntilListed(mine, library?.games, (awaited) => {
    void Promise.allSettled(awaited.map(({ igdbId }) => source.getCatalogGame(igdbId))).then(reload);
  });

  return {
    ...answer,
    platforms,
    awaitsPlatforms: platforms.length === 0 && systems.loading,
    jobs: mine,
    all,
    mode: settings?.mode,
    awaitsRequests: !requests.data && requests.loading,
    hasRequests: Boolean(requests.data),
  };
};

export type GamesHome = ReturnType<typeof useGamesHome>;
