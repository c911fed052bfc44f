/*
 * Gathers the figures about space that are shown to people, rounded to tenths of a GB. A native
 * storage is asked itself; for the other kinds the browser's site storage answers, and the reason
 * of a missing storage is passed on as the refusal. What others use is the whole usage less the
 * bytes of the downloads, which the caller has to supply.
 */
import type { SiteStorage } from "../../../platform/fileStore/types";
import type { StorageInfo } from "../../../source/contract/downloads";
import type { DownloadStorage } from "./DownloadStorage";

const GB = 1024 ** 3;
/**
 * Negative differences count as 0, as when the downloads take more than the reported usage. 1.26
 * GB becomes 1.3.
 */
const toGb = (bytes: number) => Math.round((Math.max(bytes, 0) / GB) * 10) / 10;

const ON_DEVICE =
  "In this app's own storage on this device. Not a folder you can open; uninstalling the app or clearing its data removes it.";
const IN_BROWSER =
  "Inside this browser's private storage for this site (Origin Private File System, IndexedDB as a fallback). Not a folder you can open; clearing site data removes it.";

export const browserOf = (userAgent: string): NonNullable<StorageInfo["browser"]> => {
  if (userAgent.includes("Firefox/")) return "firefox";
  // The order matters: Chrome and Edge name `Safari/` as well, so that is looked for last.
  if (/Chrome\/|CriOS\/|Edg\//.test(userAgent)) return "chrome";
  return userAgent.includes("Safari/") ? "safari" : "other";
};

/** What Chromium says is left, however much there is. */
const MADE_UP_BYTES = 10 * GB;

/** The figures of this device's space; `appBytes` is what the user's downloads take. */
export const readStorageInfo = async (
  storage: DownloadStorage,
  site: SiteStorage,
  appBytes: number,
): Promise<StorageInfo> => {
  if (storage.kind === "native") {
    const { usage, quota } = await storage.estimate();
    // Without figures from the device, the downloads count as all that is used and as the total,
    // which leaves 0 for others and 0 free.
    const used = usage ?? appBytes;
    const total = quota ?? used;
    return {
      usedByAppGb: toGb(appBytes),
      usedByOtherGb: toGb(used - appBytes),
      freeGb: toGb(total - used),
      location: ON_DEVICE,
    };
  }
  const [{ quota = 0, usage = appBytes }, persisted] = await Promise.all([site.estimate(), site.persisted()]);
  // When exactly 10 GB seem to be left, `freeGb` and `quotaGb` are both omitted instead of shown.
  const isTold = quota - usage !== MADE_UP_BYTES;
  return {
    usedByAppGb: toGb(appBytes),
    usedByOtherGb: toGb(usage - appBytes),
    ...(isTold && { freeGb: toGb(quota - usage), quotaGb: toGb(quota) }),
    location: IN_BROWSER,
    persisted,
    browser: browserOf(site.userAgent()),
    ...(storage.reason && { refusal: storage.reason }),
  };
};
