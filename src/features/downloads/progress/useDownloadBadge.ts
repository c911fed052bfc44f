import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { isActiveDownload, overallProgress, percentOf } from "./overallProgress";

/** How far all unfinished downloads are together; null when there are none. */
export const useDownloadBadge = () =>
  useDownloads((items) => {
    const active = items.filter(isActiveDownload);
    return active.length > 0 ? percentOf(overallProgress(active)) : null;
  });
