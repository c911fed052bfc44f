import { page } from "../platform/page";

/** The page's newest build, as long as an older one is still at work. */
export const waitingBuild = async () => {
  const registration = await page.navigator?.serviceWorker?.getRegistration().catch(() => undefined);
  return registration?.waiting ?? undefined;
};
