import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { PlayingDevice } from "../../../platform/media/types";
import type { SessionServices } from "../../../session/createSessionServices";
import type { DownloadsStore } from "../records/createDownloadsStore";
import type { DownloadStorage } from "../storage/DownloadStorage";

export type EngineParts = {
  store: DownloadsStore;
  getDownloadStorage(): Promise<DownloadStorage>;
  services: Pick<
    SessionServices,
    "sessionStore" | "profilesStore" | "getJellyfinClient" | "clientForOwner" | "serverGates" | "imageUrls"
  >;
  /** What will play the files. */
  device(): PlayingDevice;
  /** Settles once no other tab of this browser transfers. */
  holdTransfers(): Promise<void>;
};

/** What a run of one download works with. */
export type Run = { client: JellyfinClient; signal: AbortSignal };
