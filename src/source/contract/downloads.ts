/** A film or an episode that is kept on this device, or on its way. */
export type DownloadItem = {
  id: string;
  /** The film, or the episode's series. */
  titleId: string;
  episodeId?: string;
  quality: DownloadQuality;
  /** All of it, whether it has arrived or not. */
  sizeGb: number;
  /** From 0 to 1. */
  progress: number;
  state: DownloadState;
  versionId: string;
  /** The film's or the series' name. */
  name: string;
  /** "S01 · E03 · Pilot" */
  episodeLabel?: string;
  image?: string;
  error?: string;
  speedMBs?: number;
  subtitles: "none" | "queued" | "fetching" | "ready";
  /** "EN" */
  subtitleLanguages: string[];
};

export type DownloadQuality = "Original" | "1080p" | "720p";

export type DownloadState = "done" | "downloading" | "queued" | "paused" | "failed";

/** The space on this device. Only browsers tell the last three. */
export type StorageInfo = {
  usedByAppGb: number;
  usedByOtherGb: number;
  /** Absent where the browser doesn't tell. */
  freeGb?: number;
  location: string;
  quotaGb?: number;
  /** The browser won't clear the downloads by itself. */
  persisted?: boolean;
  browser?: "firefox" | "chrome" | "safari" | "other";
  /** Why nothing can be downloaded here. */
  refusal?: string;
};

/** One of the user's devices. */
export type SyncDevice = {
  id: string;
  name: string;
  platform: "tv" | "android" | "ios" | "web";
  /** The device that the app runs on. */
  current: boolean;
  lastSeen: number;
  acceptsRequests: boolean;
};

/** A download of one of the user's devices, as that device has told. */
export type SyncedDownload = {
  deviceId: string;
  titleId: string;
  episodeId?: string;
  name: string;
  episodeLabel?: string;
  image?: string;
  quality: DownloadQuality;
  /** "requested" until the device has taken up what another one asked it for. */
  state: DownloadState | "requested";
  progress: number;
  sizeGb: number;
  updatedAt: number;
};

export type DownloadSync = { devices: SyncDevice[]; items: SyncedDownload[] };

export type DownloadSyncOperations = {
  getDownloadSync(): Promise<DownloadSync>;
  /** Asks one of the user's devices to download something; this one starts at once. */
  requestDownload(deviceId: string, titleId: string, episodeId?: string): Promise<void>;
  /** Names this device; an empty name brings its own one back. */
  renameDevice(name: string): Promise<void>;
  forgetDevice(deviceId: string): Promise<void>;
};

export type StartDownloadOptions = { quality?: DownloadQuality; versionId?: string };

export type DownloadOperations = {
  /** The signed-in user's, newest first. */
  getDownloads(): Promise<DownloadItem[]>;
  getStorage(): Promise<StorageInfo>;
  /** Asks the browser not to clear the downloads by itself; answers whether it agreed. */
  requestPersistentStorage(): Promise<boolean>;
  /** Whether the account may download from its server. */
  canDownload(): Promise<boolean>;
  /** What is here already stays as it is. */
  startDownload(titleId: string, episodeId?: string, options?: StartDownloadOptions): Promise<void>;
  startDownloads(
    titleId: string,
    episodeIds: readonly string[],
    options?: Pick<StartDownloadOptions, "quality">,
  ): Promise<void>;
  pauseAllDownloads(): Promise<void>;
  resumeAllDownloads(): Promise<void>;
  pauseDownload(id: string): Promise<void>;
  /** Goes on with a paused download, and tries a failed one again. */
  resumeDownload(id: string): Promise<void>;
  deleteDownload(id: string): Promise<void>;
};

declare module "./Source" {
  interface Source extends DownloadOperations, DownloadSyncOperations {}
}
