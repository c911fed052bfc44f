/*
 * Builds the query descriptions that useQuery runs for the games page. What an answer depends on
 * is part of the key or of the deps, so that answers to different questions aren't mixed up.
 */
import type { GameLibrary } from "../../../source/contract/games";
import { query } from "../../../source/query/query";
import type { CatalogRowSpec } from "./homeRules";

/** Each asks only where the library says that there is something to ask. */
export const platformsQuery = (library?: GameLibrary) =>
  query({
    key: "games:platforms",
    deps: [library?.catalog === true],
    load: async (source) => (library?.catalog ? source.getGamePlatforms() : []),
  });

export const gameRequestsQuery = (library?: GameLibrary) =>
  query({
    key: "games:requests",
    deps: [library?.requests?.enabled === true],
    // Null tells that requests are off; useGamesHome derives hasRequests from it.
    load: async (source) => (library?.requests?.enabled ? source.getGameRequests() : null),
  });

/**
 * A row for platform 19 has the key games:browse:19:popular, the one for all systems
 * games:browse:all:popular.
 */
export const browseQuery = ({ platformId, sort }: CatalogRowSpec) =>
  query({
    key: `games:browse:${platformId ?? "all"}:${sort}`,
    load: (source) => source.browseGames({ platformId, sort }),
  });

export const searchQuery = (catalog: boolean, text: string, platformId?: number) =>
  query({
    key: "games:search",
    deps: [catalog, text, platformId],
    ownAnswerOnly: true,
    load: async (source) => (catalog && text ? source.searchGames(text, platformId) : []),
  });
