import type { GameJob, RomGame } from "../../../source/contract/games";

/** How long a game that has arrived may take to appear in the library. */
const RECENTLY_DONE_MS = 600_000;

type Library = readonly Pick<RomGame, "id" | "igdbId" | "platform">[];

const listsJob = (library: Library, { romId, igdbId, platform }: GameJob) =>
  library.some(
    (rom) => (romId !== undefined && rom.id === romId) || (rom.igdbId === igdbId && rom.platform === platform.slug),
  );

/** The requests that have just been met, and whose games the library doesn't list yet. */
export const jobsAwaitingLibrary = (jobs: readonly GameJob[], library: Library, now: number) =>
  jobs.filter((job) => job.state === "done" && now - job.updatedAt < RECENTLY_DONE_MS && !listsJob(library, job));
