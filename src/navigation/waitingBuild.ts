import { page } from "../platform/page";

/** Raised on the window when a newer build is installed and waits for a reload. */
export const UPDATE_READY_EVENT = "velmoria:update-ready";

/** The page's newest build, as long as an older one is still at work. */
export const waitingBuild = async () => {
  const registration = await page.navigator?.serviceWorker?.getRegistration().catch(() => undefined);
  return registration?.waiting ?? undefined;
};
