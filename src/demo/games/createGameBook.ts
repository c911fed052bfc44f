/*
 * Keeps the requests for games and moves them along on timers until the game is in the library. A
 * request is made as "requested", `start` sets it to "searching", and `work` then applies the
 * steps of the course one by one. Changes to the book go through `change`, which replaces it and
 * stores it at once, so a reload loses at most the running timers. Those are started again when
 * the book is made.
 */
import { wait } from "../../lib/wait";
import type { GameJob, GameRequest, GameRequestSettings, RomGame } from "../../source/contract/games";
import type { DemoFrame } from "../frame/DemoFrame";
import { readStored, writeStored } from "../frame/storedValues";
import { catalogGame, libraryGame } from "./gameRecords";
import { gameReleases } from "./gameReleases";
import { gameTitle } from "./gameTitles";

/** What becomes of a request that somebody works on, and how long each step takes. */
const GAME_COURSE: readonly (readonly [ms: number, step: Partial<GameJob>])[] = [
  [500, { state: "downloading", progress: 0.1, message: "Ready at once" }],
  [450, { progress: 0.45, message: "Downloading" }],
  [450, { progress: 0.85, message: "Saving to the library" }],
  [400, { state: "importing", progress: 1, message: "Adding to the ROM library" }],
  [400, { state: "done", message: "In your library" }],
];

/** A game is in the library a while after it has come. */
const LIBRARY_LAG_MS = 3000;

const STORE_KEY = "velmoria-demo-games";

export type GameRules = Pick<GameRequestSettings, "mode"> & { maxSizeGb: number; perUserActive: number };

type Book = { settings: GameRules; jobs: GameJob[]; arrived: RomGame[]; made: number };

/**
 * Also fills in whatever a stored book lacks, since that is spread over it.
 */
const EMPTY: Book = {
  settings: { mode: "open", maxSizeGb: 64, perUserActive: 3 },
  jobs: [],
  arrived: [],
  made: 0,
};

const WORKED_ON = ["searching", "downloading", "importing"];
const ACTIVE = ["requested", ...WORKED_ON];
/**
 * These don't stand in the way of a new request for the same game; a finished one does.
 */
const GIVEN_UP = ["cancelled", "denied", "failed", "not-found"];

/** Who has asked for which game, and what became of it. It outlives the page. */
export const createGameBook = ({ art, emit, isAdmin, user }: DemoFrame) => {
  let book: Book = { ...EMPTY, ...readStored<Partial<Book>>(STORE_KEY) };
  /** The latest run of each request: a newer one, or a decision, ends those before it. */
  const runs = new Map<string, object>();

  const change = (changes: Partial<Book>) => {
    book = { ...book, ...changes };
    writeStored(STORE_KEY, book);
  };

  const find = (id: string) => {
    const job = book.jobs.find((one) => one.id === id);
    if (!job) throw new Error("No such request.");
    return job;
  };

  // Puts a new record in place of the old one, at the same position, and throws for an unknown id.
  const move = (id: string, step: Partial<GameJob>) => {
    const moved = { ...find(id), ...step, updatedAt: Date.now() };
    change({ jobs: book.jobs.map((job) => (job.id === id ? moved : job)) });
    return moved;
  };

  // Library ids are made of game and system, so a game that arrives twice is added once.
  const arrive = ({ igdbId, platform }: GameJob) => {
    const game = libraryGame(art, gameTitle(igdbId), platform.slug);
    if (!book.arrived.some(({ id }) => id === game.id)) change({ arrived: [...book.arrived, game] });
  };

  const work = async (id: string) => {
    // An empty object serves as the mark of this run, as no other object equals it.
    const run = {};
    runs.set(id, run);
    let job = find(id);
    for (const [ms, step] of GAME_COURSE) {
      await wait(ms);
      // Checked after each wait: if the request was cancelled, denied or started anew meanwhile,
      // this run stops without touching it.
      if (runs.get(id) !== run) return;
      // A release that was chosen stays; otherwise the first and best match is filled in.
      job = move(id, { release: job.release ?? gameReleases(job.name, job.platform.name)[0], ...step });
    }
    // The steps take 500 + 450 + 450 + 400 + 400 = 2200 ms, so the game arrives after 5200 ms.
    // `job` is held here, so it arrives even if the request is cleared from the list by then.
    await wait(LIBRARY_LAG_MS);
    arrive(job);
  };

  const start = (id: string) => {
    // Progress is reset by name: a request cancelled at 0.45 would otherwise start again with
    // 0.45.
    const job = move(id, { state: "searching", message: "Looking for it", progress: undefined });
    void work(id);
    return job;
  };

  const end = (id: string, step: Partial<GameJob>) => {
    runs.delete(id);
    return move(id, step);
  };

  // Interrupted requests go through the whole course again, from its first step. Finished ones
  // arrive at once, in case the page closed during the lag. Those waiting for a decision are left
  // alone.
  for (const job of book.jobs) {
    if (WORKED_ON.includes(job.state)) void work(job.id);
    if (job.state === "done") arrive(job);
  }

  return {
    jobs: () => book.jobs,
    arrived: () => book.arrived,
    settings: () => book.settings,

    changeSettings(changes: Partial<GameRules>) {
      change({ settings: { ...book.settings, ...changes } });
      emit();
    },

    request({ igdbId, platform, releaseGuid }: GameRequest) {
      const game = gameTitle(igdbId);
      // It doesn't matter who asked: a second person gets the first one's request back, even when
      // it is done.
      const asked = book.jobs.find(
        (job) => job.igdbId === igdbId && job.platform.id === platform.id && !GIVEN_UP.includes(job.state),
      );
      if (asked) return asked;
      const { name, year, cover } = catalogGame(art, game);
      // Counts on through `clearFinished`, so ids aren't used twice: with `job-1` cleared, the
      // next is `job-2`.
      const made = book.made + 1;
      const job: GameJob = {
        id: `job-${made}`,
        igdbId,
        name,
        year,
        cover,
        platform,
        user: user(),
        state: "requested",
        message: "Waiting for an admin",
        release: gameReleases(name, platform.name).find(({ guid }) => guid === releaseGuid),
        updatedAt: Date.now(),
      };
      // Has to come before `start`, which looks the request up by its id.
      change({ made, jobs: [...book.jobs, job] });
      return book.settings.mode === "approval" && !isAdmin() ? job : start(job.id);
    },

    decide(id: string, approve: boolean) {
      find(id);
      if (!isAdmin()) throw new Error("Only an admin can do that.");
      const { name } = user();
      return approve ? start(id) : end(id, { state: "denied", message: `Turned down by ${name}` });
    },

    cancel(id: string) {
      const job = find(id);
      return ACTIVE.includes(job.state) ? end(id, { state: "cancelled", message: "Cancelled" }) : job;
    },

    retry: start,

    /** Answers how many requests went. What has come stays in the library. */
    clearFinished() {
      const jobs = book.jobs.filter(({ state }) => ACTIVE.includes(state));
      const cleared = book.jobs.length - jobs.length;
      change({ jobs });
      return cleared;
    },
  };
};

export type GameBook = ReturnType<typeof createGameBook>;
