export const CONTRACT_VERSION = 1;

export const FEATURE_KEYS = [
  "discoveryRows",
  "skipSegments",
  "imageResize",
  "seekPreviews",
  "progressiveSubtitles",
  "mediaTickets",
  "readCache",
  "games",
  "cloudSaves",
  "requests",
  "upcoming",
  "gameRequests",
  "adminPanel",
  "membership",
  "usageCounts",
  "memberTv",
] as const;

export type FeatureKey = (typeof FEATURE_KEYS)[number];

export const REQUESTS_MODES = ["seerr", "direct"] as const;

export type RequestsMode = (typeof REQUESTS_MODES)[number];

/** Whether titles can be asked for in 4K, for each kind. */
export type FourK = { film: boolean; show: boolean };

export type FeatureEntry = { provider: "plugin"; version: number };

type MembershipEntry = FeatureEntry & { url: string };

type RequestsEntry = FeatureEntry & { mode: RequestsMode; fourK: FourK; search: boolean };

export type FeatureEntries = Partial<Record<Exclude<FeatureKey, "membership" | "requests">, FeatureEntry>> & {
  membership?: MembershipEntry;
  requests?: RequestsEntry;
};

/** What the companion plugin of one server offers. */
export type Capabilities = {
  contract: number;
  features: FeatureEntries;
  plugin?: { version: string };
  sources?: { version: string };
  catalogStreams?: { tag: string };
};

/** Of a server without the plugin, or one that hasn't answered yet. */
export const NO_CAPABILITIES: Capabilities = Object.freeze({
  contract: CONTRACT_VERSION,
  features: Object.freeze({}),
});

export const NO_FOUR_K: Readonly<FourK> = Object.freeze({ film: false, show: false });
