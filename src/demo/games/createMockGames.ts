/*
 * Answers the game operations of the app from a fixed catalogue and the game book. It keeps no
 * changing state itself: library, requests and mode are read from the book at each call, so
 * progress shows up the next time somebody asks. Requests pass through `shown` before they go out,
 * except in the lists of `getGameRequests`, where members get their own alone.
 */
import type { CatalogGame, GameJob, GameOperations, GameRequestSettings } from "../../source/contract/games";
import type { DemoFrame } from "../frame/DemoFrame";
import type { GameBook } from "./createGameBook";
import { catalogGame, heldGames, lanternDrift } from "./gameRecords";
import { gameReleases } from "./gameReleases";
import { GAME_SYSTEMS } from "./gameSystems";
import { GAME_TITLES, gameTitle } from "./gameTitles";

const LATEST_FIRST = (one: GameJob, other: GameJob) => other.updatedAt - one.updatedAt;

/**
 * `popular` calls all games equal, and as sorting is stable, the order of the catalogue remains. A
 * missing rating or year counts as 0 and goes last.
 */
const SORTS = {
  popular: () => 0,
  top: (one: CatalogGame, other: CatalogGame) => (other.rating ?? 0) - (one.rating ?? 0),
  new: (one: CatalogGame, other: CatalogGame) => (other.year ?? 0) - (one.year ?? 0),
};

/** A game that plays, and a catalogue of others to ask for. */
export const createMockGames = (frame: DemoFrame, book: GameBook): GameOperations => {
  const { art, media, respond, isAdmin, user } = frame;
  // Games without a system can't be browsed or searched, but `getCatalogGame` still finds them by
  // id.
  const catalogue = GAME_TITLES.filter(({ platforms }) => platforms.length > 0).map((game) => catalogGame(art, game));
  // An emulator is the server's to bring.
  const held = heldGames(art).filter(({ platform }) => platform !== "nes");

  const library = () => [...held, ...book.arrived()];
  const requests = (): GameRequestSettings => ({ enabled: true, mode: book.settings().mode });

  const onSystem = (platformId: number | undefined) =>
    catalogue.filter(({ platforms }) => platformId === undefined || platforms.some(({ id }) => id === platformId));

  /** Members don't learn who else has asked. */
  const shown = (job: GameJob): GameJob =>
    isAdmin() || job.user?.id === user().id ? job : { ...job, user: { id: "", name: "" } };

  return {
    forgetGames: async () => {},

    getGames: () =>
      respond({
        // What frames a game needs its whole address.
        webGames: [{ ...lanternDrift(art), playUrl: new URL(media("lantern.html"), document.baseURI).href }],
        games: library(),
        catalog: true,
        requests: requests(),
        saves: true,
      }),

    getGamePlatforms: async () => [...GAME_SYSTEMS],
    // Sorting in place is fine here, because the filter in `onSystem` has just made a new array.
    browseGames: async ({ platformId, sort }) => onSystem(platformId).sort(SORTS[sort]),

    async searchGames(query, platformId) {
      const text = query.trim().toLowerCase();
      // A blank query finds nothing, rather than the whole catalogue.
      return text ? onSystem(platformId).filter(({ name }) => name.toLowerCase().includes(text)) : [];
    },

    async getCatalogGame(igdbId) {
      const about = book.jobs().filter((job) => job.igdbId === igdbId);
      return {
        game: catalogGame(art, gameTitle(igdbId)),
        library: library().filter((rom) => rom.igdbId === igdbId),
        jobs: about.filter(({ state }) => state !== "cancelled" && state !== "denied").map(shown),
        requests: requests(),
      };
    },

    requestGame: async (wanted) => shown(book.request(wanted)),

    async getGameRequests() {
      // Copied first, since sorting would otherwise reorder the book's own array.
      const all = [...book.jobs()].sort(LATEST_FIRST);
      return {
        mine: all.filter((job) => job.user?.id === user().id),
        ...(isAdmin() && { all }),
        settings: { mode: book.settings().mode },
      };
    },

    getGameReleases: async (_igdbId, { name: system }, name) => gameReleases(name, system),
    decideGameRequest: async (id, approve) => shown(book.decide(id, approve)),
    cancelGameRequest: async (id) => shown(book.cancel(id)),
    retryGameRequest: async (id) => shown(book.retry(id)),
  };
};
