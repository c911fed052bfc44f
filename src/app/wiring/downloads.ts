/*
 * Brings the device's downloads into the app: their data, their view and their screen. `data`
 * starts `createDownloadsAtStart` and gets back a few functions at once, while the bulk of the
 * operations waits behind `made()` until one of them is called. Both sides are merged into one
 * `operations` object, in an order that matters. View and screen are imported when they are asked
 * for.
 */
import { createDownloadsAtStart } from "../../features/downloads/createDownloadsAtStart";
import { loadedLater } from "../../lib/loadedLater";
import type { DownloadOperations, DownloadSyncOperations } from "../../source/contract/downloads";
import type { PlaybackOperations } from "../../source/contract/playback";
import { type Feature, type FeatureData, screen } from "./Feature";

type Operations = DownloadOperations &
  DownloadSyncOperations &
  Required<Pick<PlaybackOperations, "getOfflineSubtitleCues">>;

/** Films and episodes that the device keeps. */
export const downloads = {
  flags: ["downloads"],
  data(context, means): FeatureData<Operations> {
    // `canDownload` and `hasDownloads` are handed out beside `made`, so that the code below can
    // ask them without awaiting `made()`.
    const { made, downloads, hasDownloads, canDownload, downloadsSupported, forget } = createDownloadsAtStart(
      context,
      means,
    );
    const operations = loadedLater<Omit<Operations, "canDownload">>(
      {
        getDownloads: true,
        getStorage: true,
        requestPersistentStorage: true,
        startDownload: true,
        startDownloads: true,
        pauseAllDownloads: true,
        resumeAllDownloads: true,
        pauseDownload: true,
        resumeDownload: true,
        deleteDownload: true,
        getDownloadSync: true,
        requestDownload: true,
        renameDevice: true,
        forgetDevice: true,
        getOfflineSubtitleCues: true,
      },
      async () => (await made()).operations,
    );
    // When `downloadsSupported()` rejects, the device counts as one that can't keep downloads, so
    // callers of `onDevice` get `false` and no error.
    return {
      operations: {
        ...operations,
        canDownload,
        // Has to stand after the spread, as it takes the place of the `getDownloads` in there.
        // When `hasDownloads()` gives false the answer is an empty list, and the loaded operations
        // aren't called for it.
        getDownloads: async () => ((await hasDownloads()) ? operations.getDownloads() : []),
      },
      downloads,
      onDevice: { downloadsSupported: () => downloadsSupported().catch(() => false) },
      ownedData: [{ what: "a download", forget }],
    };
  },
  view: async () => (await import("./downloadsView")).downloadsView,
  screens: {
    downloads: screen(
      async () => (await import("../../features/downloads/screen/DownloadsScreen")).DownloadsScreen,
      () => ({}),
    ),
  },
} satisfies Feature<Operations>;
