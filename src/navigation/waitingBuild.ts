import { page } from "../platform/page";
import { tabStorage } from "../platform/storage/tabStorage";

/** Raised on the window when a newer build is installed and waits for a reload. */
export const UPDATE_READY_EVENT = "velmoria:update-ready";

/** The page's newest build, as long as an older one is still at work. */
export const waitingBuild = async () => {
  const registration = await page.navigator?.serviceWorker?.getRegistration().catch(() => undefined);
  return registration?.waiting ?? undefined;
};

const WITHOUT_WORKER_KEY = "velmoria:without-worker";

/** Until this tab is closed. To register one again would bring an old build back to life that other tabs still use. */
export const doWithoutWorker = () => tabStorage()?.setItem(WITHOUT_WORKER_KEY, "true");

export const doesWithoutWorker = () => tabStorage()?.getItem(WITHOUT_WORKER_KEY) === "true";
