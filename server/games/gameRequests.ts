/*
 * Lets people ask for games of the catalogue and walks each request through its states until the
 * game counts as arrived. Nothing runs on a timer: jobs() moves requests that are due whenever
 * somebody reads through it. Changes to an existing job go through move, which stamps updatedAt,
 * and that stamp decides when the next step is due. The jobs, the mode and the pace live in
 * memory(state), which the routes, gameRows and the returned functions share.
 */
import { gameReleases } from "../../src/demo/games/gameReleases";
import type { GameJob, GameJobState, GameRequestSettings } from "../../src/source/contract/games";
import { createMemory } from "../createMemory";
import { bodyOf } from "../request/authorization";
import { Failure } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import type { State } from "../state";
import { CATALOGUE } from "./catalogue";

const memory = createMemory(() => ({
  jobs: [] as GameJob[],
  mode: "approval" as GameRequestSettings["mode"],
  /** How long each step takes. Without it the requests wait to be moved by hand. */
  stepMs: undefined as number | undefined,
}));

/**
 * State and progress together mark a place in COURSE; the state alone can't, as downloading occurs
 * twice.
 */
type Stage = Pick<GameJob, "state" | "progress">;

const COURSE: readonly Stage[] = [
  { state: "searching" },
  { state: "downloading", progress: 0.12 },
  { state: "downloading", progress: 0.74 },
  { state: "importing", progress: 0.5 },
  { state: "done" },
];

/**
 * The catalogue id of the game for which nothing is ever found: its list of releases is empty, and
 * its job ends as not-found instead of following COURSE.
 */
const NO_RELEASE = 510;

/** The jobs as a list of the admin panel shows them. */
export const gameRows = (state: State, isAll: boolean) =>
  memory(state)
    .jobs.filter((job) => isAll || job.state === "requested")
    .map(({ id, name, platform, user, state: now }) => {
      // Both buttons call the same endpoint; the approve flag in the body makes the difference.
      const decision = (approve: boolean) => ({
        endpoint: "/Velmoria/Sources/games/requests/decide",
        body: { id, approve },
      });
      return {
        id,
        title: name,
        meta: `game · ${platform.name} · asked for by ${user?.name}`,
        led: now === "requested" ? "warn" : "ok",
        chips: [now],
        actions:
          now === "requested"
            ? [
                { id: "approve", label: "Approve", tone: "primary", ...decision(true) },
                { id: "decline", label: "Decline", tone: "danger", ...decision(false) },
              ]
            : [],
      };
    });

/** People ask for games of the catalogue, and after a while the library has them. */
export const addGameRequests = ({ app, state }: Server) => {
  const route = { config: { feature: "gameRequests" } } as const;
  let made = 0;

  const move = (job: GameJob, stage: Stage) => {
    // Without a real change updatedAt stays as it is, so repeating a state doesn't put off the
    // next step.
    if (job.state === stage.state && job.progress === stage.progress) return;
    // The empty values come before the stage, so an old message or progress goes unless the stage
    // brings its own. Going from importing at 0.5 to done leaves no progress behind.
    Object.assign(job, { progress: undefined, message: undefined }, stage, { updatedAt: Date.now() });
    if (stage.state === "done") job.romId = undefined;
  };

  // Requests that wait for an admin, and those that have ended, don't move with time.
  const isWorkedOn = ({ state: now }: GameJob) => ["searching", "downloading", "importing"].includes(now);

  // Takes each job at most one step a call, since move restarts its clock. With steps of 5000 ms,
  // a job first read after 12 seconds has gone one stage further, not two.
  const jobs = () => {
    const { jobs: all, stepMs } = memory(state);
    for (const job of stepMs ? all.filter(isWorkedOn) : []) {
      if (Date.now() - job.updatedAt < stepMs!) continue;
      // Progress has to match too: downloading at 0.12 is place 1, so 0.74 comes next. Searching
      // has no progress in COURSE, and matches because a new job has none and move clears it.
      const place = COURSE.findIndex((stage) => stage.state === job.state && stage.progress === job.progress);
      if (job.igdbId === NO_RELEASE) move(job, { state: "not-found" });
      else move(job, COURSE[place + 1] ?? { state: "done" });
    }
    return all;
  };

  // Goes through jobs(), so a change starts from the state that the job has reached by now.
  const find = (id: string | undefined) => {
    const job = jobs().find((one) => one.id === id);
    if (!job) throw new Failure(404, { error: "This request isn't there any more." });
    return job;
  };

  app.post("/Velmoria/Sources/games/requests/get", route, async (request) => {
    const { user } = request.session!;
    const body = bodyOf(request);
    const game = CATALOGUE.find(({ id }) => id === body.number("igdbId"));
    const platform = body.value("platform") as GameJob["platform"];
    // One check for two cases: an id that the catalogue doesn't know, and a system for which the
    // game isn't listed.
    if (!game?.platforms.some(({ id }) => id === platform?.id))
      throw new Failure(400, { error: "This game has no emulator here." });
    made += 1;
    // Administrators skip the approval, and in any other mode everybody does; their jobs start at
    // searching.
    const asks = memory(state).mode === "approval" && !user.isAdministrator;
    const [release] = gameReleases(game.name, platform.name);
    const job: GameJob = {
      id: `job-${made}`,
      igdbId: game.id,
      name: game.name,
      year: game.year,
      cover: game.cover,
      platform,
      user: { id: user.id, name: user.name },
      state: asks ? "requested" : "searching",
      message: asks ? "Waiting for an admin" : "Looking for it",
      release,
      updatedAt: Date.now(),
    };
    const { jobs: all } = memory(state);
    // A new request takes the place of an earlier one for the same game and system, whoever made
    // that. The same game for another system keeps its own job.
    memory(state).jobs = [...all.filter((one) => one.igdbId !== game.id || one.platform.id !== platform.id), job];
    return { job };
  });

  // For anyone but an administrator the spread adds nothing, so the answer has no list of other
  // people's requests.
  app.post("/Velmoria/Sources/games/requests/list", route, async ({ session }) => ({
    mine: jobs().filter(({ user }) => user?.id === session!.user.id),
    ...(session!.user.isAdministrator && { all: jobs() }),
    settings: { mode: memory(state).mode },
  }));

  app.post("/Velmoria/Sources/games/requests/releases", route, async (request) => {
    const body = bodyOf(request);
    if (body.number("igdbId") === NO_RELEASE) return { releases: [] };
    return { releases: gameReleases(body.text("name") ?? "", (body.value("platform") as GameJob["platform"]).name) };
  });

  // One route for each way to change a job by hand: find the job, move it, answer with it. The
  // function gets the approve flag, which cancel and retry ignore.
  const change = (what: string, preHandler: typeof forAdministrators | undefined, to: (approve?: boolean) => Stage) =>
    app.post(`/Velmoria/Sources/games/requests/${what}`, { ...route, preHandler }, async (request) => {
      const body = bodyOf(request);
      const job = find(body.text("id"));
      move(job, to(body.flag("approve")));
      return { job };
    });
  change("decide", forAdministrators, (approve) => ({ state: approve ? "searching" : "denied" }));
  change("cancel", undefined, () => ({ state: "cancelled" }));
  change("retry", undefined, () => ({ state: "searching" }));

  return {
    settings: (): GameRequestSettings => ({ enabled: true, mode: memory(state).mode }),
    about: (igdbId: number | undefined) => jobs().filter((job) => job.igdbId === igdbId),
    /** What has come since the server started. */
    arrived: () =>
      jobs()
        .filter((job) => job.state === "done")
        .map(({ igdbId, platform }) => [igdbId, platform.slug] as const),
    actions: {
      /** Brings a requested game to another state. */
      moveGameRequest: ({ name, ...stage }: { name: string; state: GameJobState; progress?: number }) => {
        // Goes by name, so it moves the jobs of every system and user that asked for this game.
        for (const job of jobs()) if (job.name === name) move(job, stage);
      },
      /** From now on, requested games arrive by themselves. */
      workOnGames: ({ stepMs = 5000 }: { stepMs?: number } = {}) => {
        // Takes effect at the next read. Jobs whose last change is already longer ago than stepMs
        // take their first step right then.
        memory(state).stepMs = stepMs;
      },
    },
  };
};
