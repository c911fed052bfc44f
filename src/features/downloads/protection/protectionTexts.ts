/*
 * Holds the wording around protected storage: why a browser refused, how to switch protection off,
 * when a quota deserves a warning and what a clean-up would cost. The functions are pure and
 * choose by browser and state, so the panels need no browser rules for their texts.
 */
import { counted } from "../../../lib/counted";
import type { DownloadItem, StorageInfo } from "../../../source/contract/downloads";

/**
 * Without undefined, so callers have to settle on "other" first when the storage info names no
 * browser.
 */
export type Browser = NonNullable<StorageInfo["browser"]>;

const CHROME_MENU =
  "Install Velmoria from Chrome's menu (⋮ → Install Velmoria, or Add to Home screen on a phone), then try again.";

/**
 * Chrome is left out because its answer depends on whether the app is installed. A browser added
 * to the type won't compile until it has a text here.
 */
const REFUSALS: Readonly<Record<Exclude<Browser, "chrome">, string>> = {
  firefox:
    "Firefox asked and it wasn't allowed. To allow it: the site icon next to the address → Permissions (or Site permissions) → Store data in persistent storage → Allow, then try again.",
  safari:
    "Safari has no setting for this. Adding Velmoria to the Home Screen (Share → Add to Home Screen) keeps its data from being cleared.",
  other: "This browser said no. Look in this site's settings for a storage or persistent-storage permission.",
};

/** Why the browser doesn't protect the downloads, and what its user can do. */
export const refusalText = (
  browser: Browser,
  { installed, canInstall }: { installed: boolean; canInstall: boolean },
) => {
  // This check also narrows the type, so that the lookup can't meet "chrome".
  if (browser !== "chrome") return REFUSALS[browser];
  if (installed)
    return "Chrome doesn't ask: it decides by itself, and hasn't turned protection on for Velmoria yet. It usually does once the installed app has been used for a while.";
  // The install button is shown under the same `canInstall`, so the short text points to a button
  // that is there; otherwise the menu has to be described.
  const wayOut = canInstall ? "Installing Velmoria is the quickest way." : CHROME_MENU;
  return `Chrome doesn't ask: it decides by itself, and turns protection on for sites you install or use often. ${wayOut}`;
};

/** How to turn the protection off, which no site can do by itself. */
export const OFF_STEPS: Readonly<Record<Browser, readonly string[]>> = {
  firefox: [
    "Tap the lock or site icon next to the address.",
    "Open the site's permissions (desktop: Clear cookies and site data… / Android: ⋮ → Settings → Site permissions).",
    "Remove “Store data in persistent storage”.",
  ],
  chrome: [
    "Chrome has no switch for it: protection stays until this site's data is cleared (the site icon next to the address → Site settings → Delete data), and that deletes every download at once.",
    "To free space, delete downloads here instead.",
  ],
  safari: [
    "Settings → Safari → Advanced → Website Data.",
    "Safari can remove data of sites you haven't used for a while; there is no per-site switch.",
  ],
  other: ["Open this site's settings in your browser and remove its persistent-storage permission."],
};

const SMALL_QUOTA_GB = 10.5;

export const smallQuotaText = (browser: Browser, quotaGb = 0) => {
  // Written as a negated range so that NaN gives no warning either, just like 0 or a missing
  // quota. With the limit included, 10.5 warns and 10.6 doesn't.
  if (!(quotaGb > 0 && quotaGb <= SMALL_QUOTA_GB)) return undefined;
  return browser === "firefox"
    ? `Protection is on, but Firefox still reports ${quotaGb} GB for this site. Firefox raises the limit for protected sites the next time the page loads.`
    : `This browser reports ${quotaGb} GB for this site. Protection stops automatic clean-up; the size limit itself comes from the free space on this device.`;
};

/** What would be lost without the protection. */
export const lossText = (items: readonly Pick<DownloadItem, "state" | "sizeGb" | "progress">[]) => {
  const ready = items.filter(({ state }) => state === "done").length;
  // Counts what is on the device, not the full sizes: 2 GB done and 2 GB at half make 3 GB.
  // Rounding to one decimal comes after the sum, so that small errors don't add up.
  const sizeGb = Math.round(items.reduce((sum, item) => sum + item.sizeGb * item.progress, 0) * 10) / 10;
  return `When this device runs low on space, the browser can clear this site's storage without asking. That would remove all ${counted(items.length, "download")} on this device (${ready} ready, ${sizeGb} GB) and their subtitles. Your watch progress and My List are on the server and stay.`;
};
