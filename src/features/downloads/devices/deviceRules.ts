/*
 * Turns synced devices and downloads into what a list of devices can say: whose items are whose,
 * whether a device has gone quiet, and the words for one download or for all of a device's. The
 * functions are pure, and the caller passes the current time in.
 */
import type { DownloadState, SyncDevice, SyncedDownload } from "../../../source/contract/downloads";
import { colors } from "../../../ui/theme/tokens";
import { percentOf } from "../progress/overallProgress";

/**
 * Thirty days in milliseconds; a device last seen exactly that long ago isn't stale yet.
 */
const STALE_MS = 30 * 24 * 60 * 60_000;

/** Not heard of for so long that its user may have given it away. */
export const isStale = ({ lastSeen }: Pick<SyncDevice, "lastSeen">, now: number) => now - lastSeen > STALE_MS;

export const onDevice = (items: readonly SyncedDownload[], { id }: Pick<SyncDevice, "id">) =>
  items.filter(({ deviceId }) => deviceId === id);

const STATES: Readonly<Record<DownloadState | "requested", { color: string; text: (item: SyncedDownload) => string }>> =
  {
    done: { color: colors.success, text: ({ sizeGb }) => `DOWNLOADED · ${sizeGb} GB` },
    downloading: { color: colors.text, text: ({ progress }) => `DOWNLOADING · ${percentOf(progress)}` },
    queued: { color: colors.muted, text: () => "QUEUED" },
    paused: { color: colors.warning, text: ({ progress }) => `PAUSED · ${percentOf(progress)}` },
    failed: { color: colors.danger, text: () => "FAILED" },
    requested: { color: colors.muted, text: () => "REQUESTED · STARTS WHEN THE DEVICE OPENS VELMORIA" },
  };

/** How another device's download is doing. */
export const stateText = (item: SyncedDownload) => {
  // A state without a row in the table reads as queued instead of throwing.
  const { color, text } = STATES[item.state] ?? STATES.queued;
  return { color, text: text(item) };
};

/** "3 READY · 7.2 GB · 1 DOWNLOADING" */
export const deviceSummary = (items: readonly SyncedDownload[]) => {
  const ready = items.filter(({ state }) => state === "done");
  // Queued ones count as downloading here, while paused, failed and requested ones appear in
  // neither figure.
  const moving = items.filter(({ state }) => state === "downloading" || state === "queued").length;
  // Rounds once, after adding: 3.14 and 4.14 make 7.28 and so 7.3, where rounding each first would
  // give 7.2.
  const sizeGb = Math.round(ready.reduce((sum, item) => sum + item.sizeGb, 0) * 10) / 10;
  return `${ready.length} READY · ${sizeGb} GB${moving > 0 ? ` · ${moving} DOWNLOADING` : ""}`;
};
