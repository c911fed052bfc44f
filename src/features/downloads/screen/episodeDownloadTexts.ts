/*
 * Turns a download item into the short texts of the downloads lists: a status line, a subtitle tag
 * with its colour, and a summed size.
 */
import type { DownloadItem } from "../../../source/contract/downloads";
import { colors } from "../../../ui/theme/tokens";
import { secondsLeft } from "../progress/downloadStatus";
import { percentOf } from "../progress/overallProgress";

/** Taken for as long as none is known. */
const USUAL_SPEED_MBS = 20;

export const episodeStatus = (item: DownloadItem) => {
  const { state, sizeGb, speedMBs, progress } = item;
  switch (state) {
    case "done":
      return `DONE · ${sizeGb} GB`;
    case "downloading":
      // Without a measured speed a dash is shown, yet the seconds are still reckoned, at 20 MB/s.
      return `DOWNLOADING · ${speedMBs?.toFixed(1) ?? "–"} MB/S · ${secondsLeft(item, speedMBs ?? USUAL_SPEED_MBS)} S LEFT`;
    case "paused":
      return `PAUSED · ${percentOf(progress)}`;
    default:
      // Any other state shows its own name, so "failed" reads FAILED.
      return state.toUpperCase();
  }
};

export const subtitleTag = ({ subtitles, subtitleLanguages }: DownloadItem) => {
  const tags = {
    ready: { text: `SUBS ${subtitleLanguages.join(", ")} ✓`, color: colors.success },
    fetching: { text: "SUBS FETCHING", color: colors.warning },
    queued: { text: "SUBS QUEUED", color: colors.faint },
    none: { text: "NO SUBS", color: colors.faint },
  };
  // Progress is a fraction in the sum below: 4 GB at 0.5 plus 1.4 GB at 1 gives "3.4".
  return tags[subtitles];
};

/** How much of several downloads is here: "3.4" */
export const arrivedGb = (items: readonly Pick<DownloadItem, "sizeGb" | "progress">[]) =>
  items.reduce((sum, { sizeGb, progress }) => sum + sizeGb * progress, 0).toFixed(1);
