/*
 * Gathers what downloads show outside their own screen: the parts that other screens draw, the
 * provider around the app, the host, and a hook for the player. The indicator, its popover, the
 * badge, the share and the picker go through `lazyPart`, with an import of their own. The key, the
 * season line, the menu entry and the providers are imported directly, so they arrive together
 * with this view.
 */
import type { ReactNode } from "react";
import { DownloadKey } from "../../features/downloads/DownloadKey";
import { OfflineStart } from "../../features/downloads/OfflineStart";
import { DownloadPickerProvider } from "../../features/downloads/picker/DownloadPickerProvider";
import { SeasonDownloadLine } from "../../features/downloads/SeasonDownloadLine";
import { useDownloadMenuEntry } from "../../features/downloads/useDownloadMenuEntry";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import { DownloadsProvider, useDownloads } from "../../source/deviceDownloads/DownloadsProvider";
import { sameDownload } from "../../source/deviceDownloads/sameDownload";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";

const DownloadPicker = lazyPart(() => import("../../features/downloads/picker/DownloadPicker"), "DownloadPicker");
const IndicatorButton = lazyPart(
  () => import("../../features/downloads/indicator/DownloadIndicator"),
  "DownloadIndicator",
);
const DownloadsPopover = lazyPart(
  () => import("../../features/downloads/indicator/DownloadsPopover"),
  "DownloadsPopover",
);
const DownloadTabBadge = lazyPart(
  () => import("../../features/downloads/indicator/DownloadTabBadge"),
  "DownloadTabBadge",
);
const DownloadShare = lazyPart(() => import("../../features/downloads/indicator/DownloadShare"), "DownloadShare");

/**
 * The popover is handed over as a component and not as an element, so it is the button that
 * decides when to draw it.
 */
const DownloadIndicator: FeatureParts["DownloadIndicator"] = (key) => (
  <IndicatorButton {...key} Popover={DownloadsPopover} />
);

/**
 * The picker's provider lies inside `DownloadsProvider`, so that it and the picker can read the
 * downloads from above them. Turned round, they would be out of its reach.
 */
const Provider = ({ children }: { children: ReactNode }) => (
  <DownloadsProvider>
    <DownloadPickerProvider Picker={DownloadPicker}>{children}</DownloadPickerProvider>
  </DownloadsProvider>
);

/**
 * A hook, so it has to be called while a component renders. `savedVersions` itself is a plain
 * function over the list of that render, and may be called later or in a loop.
 */
const useInPlayer = () => {
  // Downloads in another state than "done" are left out, so the player isn't offered half a file.
  const ready = useDownloads((items) => items.filter(({ state }) => state === "done"));
  return {
    // Gives a list, as one title may match several downloads, and an empty one when none does. For
    // a film `episodeId` stays undefined and is passed on like that.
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
