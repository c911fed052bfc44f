import type { DownloadItem } from "../../../source/contract/downloads";

/** "42%" */
export const percentOf = (progress: number) => `${Math.round(progress * 100)}%`;

export const isActiveDownload = ({ state }: Pick<DownloadItem, "state">) => state !== "done";

/** Still to come without anybody's help, or held by the user. */
export const isInFlight = ({ state }: Pick<DownloadItem, "state">) => state !== "done" && state !== "failed";

export const isMoving = ({ state }: Pick<DownloadItem, "state">) => state === "downloading" || state === "queued";

/** How far several downloads are together. One of unknown size counts as one of 1 GB. */
export const overallProgress = (items: readonly Pick<DownloadItem, "progress" | "sizeGb">[]) => {
  const weights = items.reduce((sum, { sizeGb }) => sum + (sizeGb || 1), 0);
  const arrived = items.reduce((sum, { sizeGb, progress }) => sum + (sizeGb || 1) * progress, 0);
  return weights > 0 ? arrived / weights : 0;
};
