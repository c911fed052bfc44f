import type { GameJob, GameJobState } from "../../../source/contract/games";

/** What is still under way. */
export const ACTIVE_JOB: ReadonlySet<GameJobState> = new Set<GameJobState>([
  "requested",
  "searching",
  "downloading",
  "importing",
]);

const percent = ({ progress = 0 }: Pick<GameJob, "progress">) => `${Math.round(progress * 100)}%`;

const BADGES: { readonly [State in GameJobState]?: string } = {
  done: "IN LIBRARY",
  requested: "REQUESTED",
  "not-found": "NOT FOUND",
  failed: "FAILED",
  denied: "TURNED DOWN",
  cancelled: "CANCELLED",
};

/** What a card says of a request, in a word. */
export const jobBadge = (job: Pick<GameJob, "state" | "progress">) =>
  job.state === "downloading" ? percent(job) : (BADGES[job.state] ?? "GETTING");

const LABELS: { readonly [State in GameJobState]?: string } = {
  requested: "Requested · waiting for an admin",
  searching: "Looking for it…",
  importing: "Adding to the library…",
  done: "In your library",
  "not-found": "Not found",
  failed: "Couldn't get it",
  denied: "Turned down",
  cancelled: "Cancelled",
};

export const jobLabel = (job: Pick<GameJob, "state" | "progress">) =>
  job.state === "downloading" ? `Downloading · ${percent(job)}` : LABELS[job.state];

/** What became of a request that nobody works on any more, and that didn't end well. */
export const hasFailed = ({ state }: Pick<GameJob, "state">) => state === "failed" || state === "not-found";
