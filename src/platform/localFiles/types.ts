/**
 * What the app's own native modules offer of the device's files. Their answers are read with care: a module may be older
 * or newer than the app.
 */
export type LocalFilesModule = {
  /** `rows`, `volumes` and `subtitles` of the platform's video index; needs the permission to read videos. */
  listVideos(): Promise<unknown>;
  /** `name` and `entries`. Fails with the code "E_NO_ACCESS" when the folder is gone, or the app's access to it. */
  listFolder(uri: string): Promise<unknown>;
  /** The system's folder picker; null when it is cancelled. The folder stays readable until it is released. */
  pickFolder(): Promise<PickedFolder | null>;
  releaseFolder(uri: string): Promise<unknown>;
  /** The packages of the apps that can answer the folder picker's request. */
  pickerApps(): Promise<unknown>;
  /** The whole file in Base64. */
  readSubtitle(uri: string): Promise<unknown>;
};

export type PickedFolder = { uri: string; name: string };

export type ShareTarget = {
  /** A name or an address; one of IPv6 without brackets. */
  host: string;
  port: number;
  share: string;
  domain: string | null;
  user: string | null;
  guest: boolean;
};

type ShareCall = (target: ShareTarget, password: string | null, path: string) => Promise<unknown>;

/** A client for SMB shares. Paths have "/" between their names and at neither end; a failure's `code` tells what it was. */
export type SharesModule = {
  check: ShareCall;
  /** `entries` */
  listFolder: ShareCall;
  /** `url`, which the platform's video view plays until `closeFile` is called with it, and `sizeBytes`. */
  openFile: ShareCall;
  /** The whole file in Base64. */
  readFile: ShareCall;
  closeFile(url: string): Promise<unknown>;
};

/** Files of the app's own folder, for trying out a video without a server. Only builds for that have it. */
type DebugFilesModule = {
  noPicker?(): Promise<unknown>;
  describe(name: string): Promise<{ uri: string; sizeBytes: number } | null>;
};

type VideoPermissions = {
  isGranted(permission: string): Promise<boolean>;
  /** Shows the system's question. */
  ask(permission: string): Promise<"granted" | "denied" | "never_ask_again">;
};

/** A part that this device lacks is undefined. */
export type LocalFilesPlatform = {
  files?: LocalFilesModule;
  shares?: SharesModule;
  debugFiles?: DebugFilesModule;
  permissions?: VideoPermissions;
  /** Android's API level. */
  systemVersion: number;
  /** Hears the link that opened the app, and those that come while it runs. */
  followLinks(listener: (link: string) => void): () => void;
  /** The system's page about this app. */
  openAppSettings(): Promise<void>;
};
