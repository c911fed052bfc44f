import type { PluginSettingsField } from "./pluginSettings";

export type LibraryKind = "movies" | "shows" | "music" | "books";

/** A release of the companion plugin that the server can install. */
export type CompanionBuild = { name: string; guid: string; version: string; repositoryUrl: string };

/** What the media server says of itself. */
export type JellyfinFacts = {
  version: string;
  pendingRestart: boolean;
  /** `type` is empty for a library of mixed content. */
  libraries: { name: string; type: string }[];
  /** Of the whole server. */
  counts: { movies: number; shows: number; albums: number; songs: number; books: number };
  /** Absent when the server didn't tell. */
  liveTv?: { tuners: number; guides: number; channels: number };
  companion: {
    installed: { version: string; status: string } | null;
    running: boolean;
    /** Null when none fits the server; absent when the server knows of no release at all. */
    newest?: CompanionBuild | null;
  };
};

export const SETUP_STATUSES = ["ready", "needs-setup", "off", "unavailable"] as const;

export type SetupStatus = (typeof SETUP_STATUSES)[number];

export type ToggleFix = { type: "toggle"; key: string; label: string; value: boolean };

export type FormFix = { type: "form"; section: string; title: string; help?: string; fields: PluginSettingsField[] };

/** One remedy that is offered. */
export type SetupFix =
  | { type: "install-companion" }
  | { type: "update-companion"; version: string }
  | { type: "restart" }
  | { type: "create-library"; kinds: LibraryKind[] }
  | { type: "scan" }
  | { type: "steps"; lines: string[] }
  | ToggleFix
  | FormFix;

export type SetupVerdict = { status: SetupStatus; reason: string; fixes: SetupFix[] };

/** A feature as the companion plugin judges it. */
export type SetupFeature = SetupVerdict & {
  key: string;
  /** Which plugin serves it, for a feature beyond the app's own sections. */
  plugin?: string;
  title?: string;
};

export type CompanionAnswer =
  | { state: "ok"; features: SetupFeature[] }
  /** "old": it doesn't know the question yet. "not-asked": it isn't running. */
  | { state: "old" | "not-asked" }
  | { state: "failed"; message: string };

export type SetupSnapshot = {
  jellyfin: JellyfinFacts;
  companion: CompanionAnswer;
  /** In milliseconds since 1970. */
  checkedAt: number;
};

export type SetupPrefs = {
  /** The reminder on home was closed, or followed. */
  cardDismissed: boolean;
  /** Sections that the administrator has put off. */
  notNow: string[];
};

export type FixAnswer =
  | { feature: SetupFeature }
  /** What is wrong with the changes, by field; "_" stands for all of them. */
  | { errors: Record<string, string> }
  | { error: string };

/** How long to wait for the server, and how often to ask meanwhile. */
export type WaitOptions = { limitMs?: number; everyMs?: number };

/** How many people play something, and how many programmes are being recorded. */
export type ServerUse = { people: number; recordings: number };

/** What administrators set up on the server they are signed in to. */
export type ServerSetup = {
  /** What the last check on this device found. */
  kept(): Promise<SetupSnapshot | null>;
  check(): Promise<SetupSnapshot>;
  prefs(): Promise<SetupPrefs>;
  dismissCard(): Promise<void>;
  setNotNow(section: string, on: boolean): Promise<SetupPrefs>;
  /** Installs the newest release that fits the server, also over an older one. */
  installCompanion(): Promise<{ version: string }>;
  /** What a restart would break off now. */
  inUse(): Promise<ServerUse>;
  /** False when the server isn't back in time. */
  restart(options?: WaitOptions): Promise<boolean>;
  waitForServer(options?: WaitOptions): Promise<boolean>;
  /** The folders within one of the server's; "/" is where all begin. */
  folders(path: string): Promise<{ name: string; path: string }[]>;
  scan(): Promise<void>;
  /** How far the server is with its scan of the libraries, from 0 to 1; null while there is none. */
  scanProgress(): Promise<number | null>;
  createLibrary(library: { kind: LibraryKind; path: string }): Promise<void>;
  applyFix(feature: string, changes: Record<string, unknown>): Promise<FixAnswer>;
};

declare module "./Source" {
  interface Source {
    serverSetup?: ServerSetup;
  }
}
