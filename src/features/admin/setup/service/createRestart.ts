import type { JellyfinClient } from "../../../../jellyfin/createJellyfinClient";
import type { ServerSetup, WaitOptions } from "../../../../source/contract/serverSetup";
import { waitUntil } from "./waitUntil";

const POLL_TIMEOUT_MS = 5000;

type RestartOptions = { client: () => JellyfinClient; onBack: () => void };

/** Restarts the server, and tells when it is there again. */
export const createRestart = ({ client, onBack }: RestartOptions): Pick<ServerSetup, "restart" | "waitForServer"> => {
  /** A quick server is back between two questions: then only this tells that it was away. */
  let wasPending = false;
  let wentDown = false;

  const isPending = async () => (await client().getSystemInfo(POLL_TIMEOUT_MS)).HasPendingRestart === true;

  const isBack = async () => {
    try {
      const pending = await isPending();
      return wentDown || (wasPending && !pending);
    } catch {
      wentDown = true;
      return false;
    }
  };

  const waitForServer = async (options?: WaitOptions) => {
    const back = await waitUntil(isBack, options);
    if (back) onBack();
    return back;
  };

  return {
    waitForServer,
    async restart(options) {
      wasPending = await isPending().catch(() => false);
      wentDown = false;
      await client().restartServer();
      return waitForServer(options);
    },
  };
};
