import { useEffect, useEffectEvent } from "react";
import type { GameJob, RomGame } from "../../../source/contract/games";
import { useReloadEvery } from "../../../source/hooks/useReloadEvery";
import { ACTIVE_JOB } from "./jobTexts";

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

const EVERY_MS = 2500;
/** An administrator may take hours. */
const WAITING_MS = 6 * EVERY_MS;
const LIBRARY_WAIT_MS = 60_000;

/** How often requests are worth a look; never while nothing happens to them. */
export const pollEvery = (jobs: readonly Pick<GameJob, "state">[]): number | undefined => {
  const active = jobs.filter(({ state }) => ACTIVE_JOB.has(state));
  if (active.some(({ state }) => state !== "requested")) return EVERY_MS;
  return active.length > 0 ? WAITING_MS : undefined;
};

/** Follows requests that are under way. */
export const usePollWhileActive = (jobs: readonly GameJob[], reload: () => void) =>
  useReloadEvery(pollEvery(jobs), reload);

/** Looks again until the games that have just arrived are in the library, or a minute has passed. */
export const useReloadUntilListed = (
  jobs: readonly GameJob[],
  library: readonly RomGame[] | undefined,
  reload: (awaited: readonly GameJob[]) => void,
) => {
  const awaited = library ? jobsAwaitingLibrary(jobs, library, Date.now()) : [];
  const ids = awaited
    .map(({ id }) => id)
    .sort()
    .join();
  const lookAgain = useEffectEvent(() => reload(awaited));
  useEffect(() => {
    if (!ids) return;
    const until = Date.now() + LIBRARY_WAIT_MS;
    const timer = setInterval(() => {
      if (Date.now() > until) clearInterval(timer);
      else lookAgain();
    }, EVERY_MS);
    return () => clearInterval(timer);
  }, [ids]);
};
