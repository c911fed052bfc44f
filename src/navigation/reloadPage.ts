import { wait } from "../lib/wait";
import { page } from "../platform/page";
import { isWeb } from "../ui/metrics/platform";
import { doWithoutWorker, waitingBuild } from "./waitingBuild";

const TAKEOVER_TRIES = 30;
const TRY_AGAIN_MS = 100;

/**
 * A waiting build takes over when it is told to; a mere reload would open the old one again. The browser tells of it only
 * where the old one is at work in this page, which it isn't after a reload past the cache.
 *
 * While the old one is busy for another tab, the browser lets it finish, for minutes if need be. This tab then does
 * without either: its files come from the host.
 */
const letNewestTakeOver = async () => {
  for (let tries = 0; tries < TAKEOVER_TRIES; tries++) {
    const waiting = await waitingBuild();
    if (!waiting) return;
    waiting.postMessage({ type: "SKIP_WAITING" });
    await wait(TRY_AGAIN_MS);
  }
  await leaveWorker();
};

/** From here on, this tab has the app's files from their host. */
const leaveWorker = async () => {
  doWithoutWorker();
  await (await page.navigator?.serviceWorker?.getRegistration())?.unregister();
};

/** Opens whatever the page's host shows now, and not what the device keeps of it. */
export const reloadFromHost = async () => {
  await leaveWorker();
  page.location?.reload();
};

/** Starts the app anew in a page, with the newest build that is installed. An installed app has nothing to reload. */
export const reloadPage = async () => {
  if (!isWeb) return;
  await letNewestTakeOver();
  page.location?.reload();
};
