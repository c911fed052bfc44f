/*
 * Puts downloads into the app's shared screens and into the player. The picker and the indicator's
 * pieces are lazy parts, while the providers, the download key, the season line and the menu hook
 * are imported directly and arrive with this view. What the parts show comes from the downloads
 * that Provider holds, and useInPlayer picks the finished ones out of them.
 */
import type { ReactNode } from "react";
import { DownloadKey } from "../../downloads/DownloadKey";
import { OfflineStart } from "../../downloads/OfflineStart";
import { DownloadPickerProvider } from "../../downloads/picker/DownloadPickerProvider";
import { SeasonDownloadLine } from "../../downloads/SeasonDownloadLine";
import { useDownloadMenuEntry } from "../../downloads/useDownloadMenuEntry";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import { DownloadsProvider, useDownloads } from "../../source/deviceDownloads/DownloadsProvider";
import { sameDownload } from "../../source/deviceDownloads/sameDownload";
import type { FeatureView } from "./Feature";
import { lazyPart } from "./lazyPart";

const DownloadPicker = lazyPart(() => import("../../downloads/picker/DownloadPicker"), "DownloadPicker");
const IndicatorKey = lazyPart(() => import("../../downloads/indicator/DownloadIndicator"), "DownloadIndicator");
const DownloadsPopover = lazyPart(() => import("../../downloads/indicator/DownloadsPopover"), "DownloadsPopover");
const DownloadTabBadge = lazyPart(() => import("../../downloads/indicator/DownloadTabBadge"), "DownloadTabBadge");
const DownloadShare = lazyPart(() => import("../../downloads/indicator/DownloadShare"), "DownloadShare");

/**
 * The popover is handed in as a lazy part with an import of its own, apart from the indicator's.
 */
const DownloadIndicator: FeatureParts["DownloadIndicator"] = (key) => (
  <IndicatorKey {...key} Popover={DownloadsPopover} />
);

/**
 * DownloadsProvider has to be the outer one, so that the picker's provider and all that is below
 * it can reach the downloads.
 */
const Provider = ({ children }: { children: ReactNode }) => (
  <DownloadsProvider>
    <DownloadPickerProvider Picker={DownloadPicker}>{children}</DownloadPickerProvider>
  </DownloadsProvider>
);

/**
 * This is a hook: it has to be called while drawing, below DownloadsProvider.
 */
const useInPlayer = () => {
  // A download in any state but "done" is left out, so the player isn't offered a file that is
  // still incomplete.
  const ready = useDownloads((items) => items.filter(({ state }) => state === "done"));
  return {
    // Gives an empty array where nothing matches, and more than one item where several finished
    // downloads match the same title or episode.
    savedVersions: (titleId: string, episodeId?: string) =>
      ready.filter((item) => sameDownload(item, { titleId, episodeId })),
  };
};

export const downloadsView: FeatureView = {
  parts: {
    DownloadIndicator,
    DownloadTabBadge,
    DownloadShare,
    DownloadKey,
    SeasonDownloadLine,
    titleMenuEntries: [useDownloadMenuEntry],
  },
  Provider,
  Host: OfflineStart,
  useInPlayer,
};
