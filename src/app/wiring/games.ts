/*
 * Brings games into the app: the operations on games and their saves, the work owed after being
 * offline, the forgetting of an owner's data, and three screens. What `data` returns leads to one
 * `made`, which imports `createGames` when first needed. The warm task fetches `gamesQuery` ahead,
 * but just for a server that offers games and a person who opened them before, so others are
 * spared the request.
 */
import { gamesQuery } from "../../features/games/gamesQuery";
import { lazily } from "../../lib/lazily";
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import type { GameSaveOperations } from "../../source/contract/gameSaves";
import type { GameOperations } from "../../source/contract/games";
import { wasOpened } from "../../source/openedBefore";
import type { DataOwner } from "../../source/ownedDocuments";
import { prefetchQuery } from "../../source/query/queriesOf";
import type { SourceContext } from "../../source/SourceContext";
import { type Feature, type FeatureData, type FeatureMeans, screen } from "./Feature";

/**
 * `createGames` answers for both contracts, so one loader serves the games as well as their saves.
 */
type Operations = GameOperations & GameSaveOperations;

/** Old games of the server's library, and small ones that are web pages. */
export const games = {
  flags: ["games", "gameRequests"],
  data(context: SourceContext, { services }: FeatureMeans): FeatureData<Operations> {
    // Shared by the operations, the flushing and the forgetting below, so that they work on the
    // same games and the same pending saves. An instance made separately for `flushAll` might know
    // nothing of what the operations still hold.
    const made = lazily(async () => (await import("../../features/games/createGames")).createGames(context, services));
    // The names are written out because they have to exist before the module behind them is
    // loaded. `flushAll` and `forget` go through `made()` too, so they load the games' code even
    // if no game was opened in this run: saves may be left from an earlier one. In the screens
    // below, the third argument lists what makes a screen start afresh. For `game` that includes
    // `state` and `resume`, so the same game opened with another state is mounted anew.
    return {
      operations: loadedLater<Operations>(
        {
          forgetGames: true,
          getGames: true,
          getGamePlatforms: true,
          browseGames: true,
          searchGames: true,
          getCatalogGame: true,
          requestGame: true,
          getGameRequests: true,
          getGameReleases: true,
          decideGameRequest: true,
          cancelGameRequest: true,
          retryGameRequest: true,
          listRomSaves: true,
          readRomSave: true,
          writeRomSave: true,
          pendingRomSave: true,
          keepRomSave: true,
          setAsideRomSave: true,
          deleteRomSave: true,
          restoreRomSave: true,
          getGameSave: true,
          readGameSave: true,
          setGameSave: true,
        },
        async () => (await made()).operations,
      ),
      offlineWork: [{ startAfterMs: 4000, flushAll: async () => (await made()).flushPendingSaves() }],
      ownedData: [{ what: "a saved game", forget: async (owner: DataOwner) => (await made()).forget(owner) }],
    };
  },
  screens: {
    games: screen(
      async () => (await import("../../features/games/home/GamesScreen")).GamesScreen,
      () => ({}),
    ),
    "game-title": screen(
      async () => (await import("../../features/games/title/GameTitleScreen")).GameTitleScreen,
      ({ id }: RouteOf<"game-title">) => ({ id }),
      ({ id }) => [id],
    ),
    game: screen(
      async () => (await import("../../features/games/play/GameScreen")).GameScreen,
      ({ kind, id, state, resume }: RouteOf<"game">) => ({ kind, id, state, resume }),
      ({ kind, id, state, resume }) => [kind, id, state, resume],
    ),
  },
  warmTasks: [
    async (source) => source.features.games && (await wasOpened(source, "games")) && prefetchQuery(source, gamesQuery),
  ],
} satisfies Feature<Operations>;
