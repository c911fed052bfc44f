/*
 * Turns the app's questions about games into requests to the server, and its replies into records
 * with addresses that the app can use. The library is held until shortly before it expires.
 * Replies about jobs and single games can show that the held one is out of date; they clear it,
 * and the next `getGames` reads anew. Lists pass through `listOf` before they are mapped, and
 * settings are narrowed by the gates of the session.
 */
import { createSlot } from "../../../lib/createSlot";
import { listOf } from "../../../lib/valueReaders";
import { page } from "../../../platform/page";
import type {
  CatalogGame,
  CatalogGamePage,
  FoundRelease,
  GameJob,
  GameLibrary,
  GameOperations,
  GamePlatform,
  GameRequestList,
  GameRequestSettings,
} from "../../../source/contract/games";
import type { SourceContext } from "../../../source/SourceContext";
import { createGamesTransport, refusalOf } from "./createGamesTransport";
import { createGameAddresses, igdbImageId } from "./gameAddresses";
import { catalogGame, jobForApp, NO_GAMES, releaseForApp, romForApp, systemForApp, webGameForApp } from "./gameRecords";

/**
 * How long a library is held when the server names no expiry.
 */
const HOUR_MS = 3_600_000;
/** A game's address has to hold until its page has loaded. */
const SPARE_MS = 60_000;
const JUST_DONE_MS = 600_000;

type Kept = { library: GameLibrary; expiresAt: number };

/** The games of the server's library and catalogue, and what becomes of those that somebody asks for. */
export const createGamesApi = (context: SourceContext): GameOperations => {
  const { gamesFetch, gamesPost } = createGamesTransport(context);
  const held = context.keep(createSlot<Kept>(), "capabilities", "refresh");
  // Ids of finished jobs already noted, so that the same job doesn't clear the library at every
  // look at the list.
  const doneJobs = context.keep(new Set<string>());

  const addresses = () =>
    createGameAddresses(`${context.session().serverUrl.replace(/\/+$/, "")}/Velmoria`, page.location?.origin);

  // Requests need both the app's gate and the server's yes. A reply without settings counts as
  // open but not enabled.
  const requestsNow = (settings: GameRequestSettings | undefined): GameRequestSettings => ({
    mode: settings?.mode ?? "open",
    enabled: context.gates().gameRequests && settings?.enabled === true,
  });

  /** A game that has just arrived isn't in the library that was read before. */
  const noteJobs = (jobs: readonly GameJob[]) => {
    for (const { id, state, updatedAt } of jobs) {
      if (state !== "done" || doneJobs.has(id)) continue;
      // While no id is noted, a job clears the library only if it was updated in the last ten
      // minutes: one from 5 minutes ago does, one from 15 minutes ago is merely noted. Once an id
      // is there, a newly finished job clears it whatever its age.
      if (doneJobs.size > 0 || updatedAt > Date.now() - JUST_DONE_MS) held.clear();
      doneJobs.add(id);
    }
  };

  const catalogGames = async (path: string, wanted: object) => {
    const { games } = await gamesPost<{ games: CatalogGame[] }>(path, wanted);
    // The addresses are made after the reply has come, not before the request.
    return (listOf(games) as CatalogGame[]).map((game) => catalogGame(game, addresses()));
  };

  const jobPost = async (path: string, wanted: object) => {
    const { job } = await gamesPost<{ job: GameJob }>(path, wanted);
    return jobForApp(job, addresses());
  };

  const readLibrary = () =>
    gamesFetch("/games/library", {}, async (response) => {
      if (response.ok) return (await response.json()) as GameLibrary & { expiresAt?: number };
      // `refusalOf` reads the response to make the error, hence the `await` before the throw.
      throw await refusalOf(response, "/games/library", "Games aren't set up on this server.");
    });

  return {
    forgetGames: async () => held.clear(),

    async getGames() {
      const { games, cloudSaves } = context.gates();
      if (!games) return NO_GAMES;
      const known = held.get();
      // A library with 30 seconds left is read again, as that is less than the spare minute.
      if (known && known.expiresAt > Date.now() + SPARE_MS) return known.library;
      // Taken before the request, so that the check after it covers the whole time of waiting.
      const read = context.startRead();
      // The expiry is split off here: it is kept beside the library and doesn't reach the caller.
      const { expiresAt, ...reply } = await readLibrary();
      const at = addresses();
      const library: GameLibrary = {
        ...reply,
        games: (listOf(reply.games) as GameLibrary["games"]).map((rom) => romForApp(rom, at)),
        webGames: (listOf(reply.webGames) as GameLibrary["webGames"]).map((game) => webGameForApp(game, at)),
        catalog: Boolean(reply.catalog),
        requests: requestsNow(reply.requests),
        saves: cloudSaves && Boolean(reply.saves),
      };
      // A read that is no longer current is still returned to its caller, but not held for later
      // ones.
      if (context.isCurrent(read)) held.set({ library, expiresAt: expiresAt ?? Date.now() + HOUR_MS });
      return library;
    },

    async getGamePlatforms() {
      const { platforms } = await gamesPost<{ platforms: GamePlatform[] }>("/games/catalog/platforms");
      return (listOf(platforms) as GamePlatform[]).map(systemForApp);
    },

    browseGames: (wanted) => catalogGames("/games/catalog/browse", wanted),

    // A blank query is answered with an empty list, without asking the server.
    searchGames: async (query, platformId) =>
      query.trim() ? catalogGames("/games/catalog/search", { query, platformId }) : [],

    async getCatalogGame(id) {
      const reply = await gamesPost<CatalogGamePage>("/games/catalog/game", { id });
      const jobs = listOf(reply.jobs) as GameJob[];
      const library = listOf(reply.library) as CatalogGamePage["library"];
      noteJobs(jobs);
      const known = held.get()?.library.games;
      // A copy that the held library doesn't know proves that library old. With nothing held there
      // is nothing to compare, and the next `getGames` reads anyway.
      if (known && library.some((copy) => !known.some((rom) => rom.id === copy.id))) held.clear();
      const at = addresses();
      return {
        game: reply.game && catalogGame(reply.game, at),
        library: library.map((rom) => romForApp(rom, at)),
        jobs: jobs.map((job) => jobForApp(job, at)),
        requests: requestsNow(reply.requests),
      };
    },

    // The app's `cover` is swapped for what `igdbImageId` makes of it; the other fields go as they
    // are.
    requestGame: ({ cover, ...wanted }) => jobPost("/games/requests/get", { ...wanted, cover: igdbImageId(cover) }),

    async getGameRequests() {
      const { mine, all, ...reply } = await gamesPost<GameRequestList>("/games/requests/list");
      const own = listOf(mine) as GameJob[];
      // Only the user's own jobs are noted, not those in `all`.
      noteJobs(own);
      const at = addresses();
      const shown = (jobs: GameJob[]) => jobs.map((job) => jobForApp(job, at));
      // `all` appears only if the server has sent it, so its absence differs from an empty list.
      return { ...reply, mine: shown(own), ...(all && { all: shown(all) }) };
    },

    async getGameReleases(igdbId, platform, name) {
      const found = await gamesPost<{ releases: FoundRelease[] }>("/games/requests/releases", {
        igdbId,
        platform,
        name,
      });
      // What `releaseForApp` returns is spread last and wins over a field of the same name.
      return (listOf(found.releases) as FoundRelease[]).map((release) => ({
        guid: release.guid,
        score: release.score,
        ...releaseForApp(release),
      }));
    },

    decideGameRequest: (id, approve) => jobPost("/games/requests/decide", { id, approve }),
    cancelGameRequest: (id) => jobPost("/games/requests/cancel", { id }),
    retryGameRequest: (id) => jobPost("/games/requests/retry", { id }),
  };
};
