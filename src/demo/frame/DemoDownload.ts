import type { DownloadItem, SyncedDownload } from "../../source/contract/downloads";

/** A download as the demo keeps it; names and pictures come from the catalogue. */
export type DemoDownload = Omit<DownloadItem, "name" | "episodeLabel" | "image">;

/** A download of another device. */
export type RemoteDownload = [
  deviceId: string,
  titleId: string,
  episodeId: string | undefined,
  state: SyncedDownload["state"],
  progress: number,
  sizeGb: number,
];
