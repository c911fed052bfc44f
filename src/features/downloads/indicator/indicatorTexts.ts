/*
 * Reduces the downloads to a few counts and a percentage, and words them as a label in which
 * failures come before the ready ones.
 */
import type { DownloadItem } from "../../../source/contract/downloads";
import { isActiveDownload, isInFlight, isMoving, overallProgress, percentOf } from "../progress/overallProgress";

/** What the button shows of all downloads, flat so that equal ones are seen to be equal. */
export const summarize = (items: readonly DownloadItem[]) => {
  const inFlight = items.filter(isInFlight);
  // Failed is active minus in flight, so isInFlight must accept nothing that isActiveDownload
  // refuses. Five items, three active and two in flight, give one failed and two ready.
  const active = items.filter(isActiveDownload).length;
  return {
    active,
    inFlight: inFlight.length,
    failed: active - inFlight.length,
    ready: items.length - active,
    moving: items.some(isMoving),
    percentage: percentOf(overallProgress(inFlight)),
  };
};

export const indicatorLabel = ({ inFlight, failed, ready, percentage }: ReturnType<typeof summarize>) => {
  const failures = failed > 0 && `${failed} failed`;
  if (inFlight > 0) return `Downloads: ${[`${inFlight} active`, percentage, failures].filter(Boolean).join(", ")}`;
  return `Downloads: ${failures || `${ready} ready`}`;
};
