/*
 * Puts the state of a download into a text and a color, and sums up several by state. STATUS needs
 * an entry for each DownloadState, so a new state doesn't compile without one.
 */
import type { DownloadItem, DownloadState } from "../../../source/contract/downloads";
import { colors } from "../../../ui/theme/tokens";
import { percentOf } from "./overallProgress";

const MB_OF_GB = 1024;

/**
 * Half of 2 GB at 10 MB/s is 0.5 × 2 × 1024 / 10, so 102 seconds. The speed must be above 0, which
 * movingText checks first.
 */
export const secondsLeft = ({ progress, sizeGb }: DownloadItem, speedMBs: number) =>
  Math.max(1, Math.round(((1 - progress) * sizeGb * MB_OF_GB) / speedMBs));

/**
 * From 60 seconds on it rounds to whole minutes: 102 gives "2 MIN LEFT".
 */
const timeLeft = (seconds: number) => (seconds < 60 ? `${seconds} S LEFT` : `${Math.round(seconds / 60)} MIN LEFT`);

const movingText = (item: DownloadItem) => {
  const percent = percentOf(item.progress);
  const { speedMBs } = item;
  if (!speedMBs) return `${percent} · STARTING`;
  return `${percent} · ${speedMBs.toFixed(1)} MB/S · ${timeLeft(secondsLeft(item, speedMBs))}`;
};

const STATUS: Readonly<Record<DownloadState, { color: string; text: (item: DownloadItem) => string }>> = {
  done: { color: colors.success, text: ({ sizeGb }) => `READY OFFLINE · ${sizeGb} GB` },
  downloading: { color: colors.text, text: movingText },
  queued: { color: colors.muted, text: () => "QUEUED" },
  paused: { color: colors.warning, text: ({ progress }) => `PAUSED · ${percentOf(progress)}` },
  failed: { color: colors.danger, text: ({ error }) => `FAILED · ${error?.toUpperCase() ?? "TAP RETRY"}` },
};

export const downloadStatus = (item: DownloadItem) => {
  const { color, text } = STATUS[item.state];
  return { color, text: text(item) };
};

/**
 * Sets the order in the line. Finished downloads are left out.
 */
const COUNTED = ["downloading", "queued", "paused", "failed"] as const;

/** "1 DOWNLOADING · 2 QUEUED" */
export const countsLine = (items: readonly DownloadItem[]) =>
  COUNTED.map((state) => ({ state, count: items.filter((item) => item.state === state).length }))
    .filter(({ count }) => count > 0)
    .map(({ state, count }) => `${count} ${state.toUpperCase()}`)
    .join(" · ");
