import type { PluginSettingsEntry } from "./pluginSettings";

export type AdminPlaying = {
  title: string;
  type: string;
  /** From 0 to 1. */
  progress: number;
  paused: boolean;
  /** "DirectPlay", "DirectStream" or "Transcode". */
  method: string;
  /** Whose picture stands for it. */
  itemId: string;
  /** The address of a film's poster or an episode's still. */
  picture?: string;
  /** Why the server converts it, as the server names its reasons. */
  reasons: string[];
  /** Bits a second of a conversion. */
  bitrate: number | null;
};

/** One device that is signed in and was active lately. */
export type AdminSession = {
  id: string;
  user: string;
  client: string;
  device: string;
  lastActive: string | null;
  userId: string;
  appVersion: string;
  /** Whether it runs this app. */
  velmoria: boolean;
  /** Whether it can be stopped and written to. Plugins may leave it out where it can. */
  canControl?: boolean;
  playing?: AdminPlaying;
};

type Service = { name: string; ok: boolean; detail: string };

/** How the server is. A server without the companion plugin tells no more than `jellyfin` and `sessions`. */
export type AdminStatus = {
  scope: "velmoria" | "jellyfin";
  jellyfin: {
    ok: boolean;
    /** How long the server took to answer. */
    ms?: number;
    version?: string;
    name?: string;
    error?: string;
    pendingRestart?: boolean;
  };
  /** Those who play something come first. */
  sessions: AdminSession[];
  disk?: { freeBytes: number; totalBytes: number; reserveBytes?: number };
  igdb?: { ok: boolean };
  emulator?: { ok: boolean; systems: number };
  plugin?: { version: string; uptimeSec: number };
  signIn?: { enabled: boolean; perAddress: boolean };
  services?: Service[];
  cache?: { error?: string; store?: string; entries?: number; bytes?: number };
};

export type MetricsRow = { name: string; plays: number; hours: number; type?: string };

export type MetricsDay = { date: string; plays: number; hours: number };

export type AdminMetrics =
  | { available: false; reason: string }
  | {
      available: true;
      days: number;
      /** Calendar dates. */
      from: string;
      to: string;
      totals: { plays: number; hours: number; users: number; velmoriaShare: number };
      peak: { viewers: number; at?: string };
      /** Every day of the period, oldest first. */
      daily: MetricsDay[];
      byApp: MetricsRow[];
      byUser: MetricsRow[];
      byPlatform: MetricsRow[];
      byMethod: MetricsRow[];
      topTitles: MetricsRow[];
    };

/** Either what the plugins' settings are now, or what is wrong with the changes, by field. */
export type PluginSettingsReply = { plugins?: PluginSettingsEntry[]; errors?: Record<string, string> };

export type AdminOperations = {
  getAdminStatus(): Promise<AdminStatus>;
  getAdminSessions(): Promise<AdminSession[]>;
  stopAdminSession(sessionId: string): Promise<void>;
  messageAdminSession(sessionId: string, text: string): Promise<void>;
  getAdminMetrics(days: number): Promise<AdminMetrics>;
  getPluginSettings(): Promise<PluginSettingsEntry[]>;
  savePluginSettings(plugin: string, changes: Record<string, unknown>): Promise<PluginSettingsReply>;
};

declare module "./Source" {
  interface Source extends AdminOperations {}
}
