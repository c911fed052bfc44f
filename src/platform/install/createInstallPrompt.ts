/*
 * Holds back the browser's install offer until the app wants to show it. The page's events and
 * `promptInstall` both change the held offer through `hold`, which also tells the listeners.
 */
import { createSignal } from "../../lib/createSignal";
import type { InstallPrompt } from "./types";

type InstallOffer = Event & { prompt(): Promise<unknown>; userChoice: Promise<{ outcome: string }> };

export const createInstallPrompt = (page: Window): InstallPrompt => {
  const changed = createSignal();
  let offer: InstallOffer | null = null;
  let installed = false;

  const hold = (next: InstallOffer | null) => {
    offer = next;
    changed.tell();
  };

  page.addEventListener("beforeinstallprompt", (event) => {
    event.preventDefault(); // or the browser shows a prompt of its own
    hold(event as InstallOffer);
  });
  page.addEventListener("appinstalled", () => {
    installed = true;
    hold(null);
  });

  return {
    canInstall: () => offer !== null,

    onInstallChange: changed.listen,

    promptInstall: async () => {
      const held = offer;
      if (!held) return false;
      // Given up before the first await, so a second call meanwhile answers false instead of
      // prompting again.
      hold(null); // an offer serves once
      await held.prompt();
      return (await held.userChoice).outcome === "accepted";
    },

    // The flag covers a page that was open during the installation and still runs in a browser
    // tab.
    runningInstalled: () =>
      installed ||
      page.matchMedia("(display-mode: standalone)").matches ||
      // Home-screen apps on iOS say it here.
      (page.navigator as Navigator & { standalone?: boolean }).standalone === true,
  };
};
