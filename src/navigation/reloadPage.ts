import { page } from "../platform/page";
import { isWeb } from "../ui/metrics/platform";
import { waitingBuild } from "./waitingBuild";

/** Starts the app anew in a page, with the newest build that is installed. An installed app has nothing to reload. */
export const reloadPage = async () => {
  if (!isWeb) return;
  const reload = () => page.location?.reload();
  const waiting = await waitingBuild();
  if (!waiting) return reload();
  // A waiting build takes over when it is told to; a mere reload would open the old one again.
  page.navigator?.serviceWorker?.addEventListener("controllerchange", reload, { once: true });
  waiting.postMessage({ type: "SKIP_WAITING" });
};
