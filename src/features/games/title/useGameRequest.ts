/*
 * Sends game requests and decisions to the source, and keeps the busy flag and the failure text
 * for the keys that start them.
 */
import { useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import type { CatalogGame, GameJob, GameSystem } from "../../../source/contract/games";
import { useSource } from "../../../source/SourceProvider";

/** Asks for a game, and decides about requests. Each press ends with a look at what came of it. */
export const useGameRequest = (game: CatalogGame, reload: () => void) => {
  const source = useSource();
  const [busy, setBusy] = useState(false);
  const [problem, setProblem] = useState<string>();

  // Never rejects, because a failure becomes the problem text; that lets the callers drop the
  // promise with void.
  const run = async (task: () => Promise<unknown>) => {
    setBusy(true);
    setProblem(undefined);
    try {
      await task();
    } catch (error) {
      setProblem(failureSentence(error));
    }
    setBusy(false);
    // Runs after a failure as well, since the job may have changed on the server meanwhile.
    reload();
  };

  return {
    busy,
    problem,
    get(platform: GameSystem | undefined, releaseGuid?: string) {
      // With no system chosen nothing is sent, and busy stays false.
      if (!platform) return;
      const { id: igdbId, name = "", year, cover } = game;
      void run(() => source.requestGame({ igdbId, platform, name, year, cover, releaseGuid }));
    },
    cancel: ({ id }: GameJob) => void run(() => source.cancelGameRequest(id)),
    retry: ({ id }: GameJob) => void run(() => source.retryGameRequest(id)),
    decide: ({ id }: GameJob, approve: boolean) => void run(() => source.decideGameRequest(id, approve)),
  };
};

export type GameRequesting = ReturnType<typeof useGameRequest>;
