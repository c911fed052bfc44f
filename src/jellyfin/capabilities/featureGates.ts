import { type Capabilities, type FourK, NO_CAPABILITIES, NO_FOUR_K, type RequestsMode } from "./Capabilities";

/** Which of the plugin's features a server offers; a closed gate sends the feature to plain server calls, or hides it. */
export type FeatureGates = {
  pluginPages: boolean;
  pluginMedia: boolean;
  pluginImages: boolean;
  discoveryRows: "plugin" | null;
  skipSegments: "plugin" | "jellyfin";
  seekPreviews: boolean;
  progressiveSubtitles: boolean;
  games: boolean;
  pluginGames: boolean;
  cloudSaves: boolean;
  gameRequests: boolean;
  pluginRequests: boolean;
  adminPanel: boolean;
  pluginAdmin: boolean;
  membership: boolean;
  membershipUrl: string | null;
  requests: RequestsMode | null;
  requestsFourK: FourK;
  requestsSearch: boolean;
  upcoming: boolean;
  usageCounts: boolean;
  memberTv: boolean;
  catalogStreamTag: string | null;
};

const openGates = ({ features, sources, catalogStreams }: Capabilities): FeatureGates => {
  const offered = (key: keyof typeof features) => features[key]?.provider === "plugin";
  const pluginMedia = offered("mediaTickets");
  const games = offered("games");
  const gameRequests = Boolean(sources) && offered("gameRequests");
  const adminPanel = offered("adminPanel");
  const membership = offered("membership");
  const requests = offered("requests") ? features.requests : undefined;
  return {
    pluginPages: offered("readCache"),
    pluginMedia,
    pluginImages: offered("imageResize"),
    discoveryRows: offered("discoveryRows") ? "plugin" : null,
    skipSegments: offered("skipSegments") ? "plugin" : "jellyfin",
    seekPreviews: pluginMedia && offered("seekPreviews"),
    progressiveSubtitles: pluginMedia && offered("progressiveSubtitles"),
    games,
    pluginGames: games,
    cloudSaves: games && offered("cloudSaves"),
    gameRequests,
    pluginRequests: gameRequests,
    adminPanel,
    pluginAdmin: adminPanel,
    membership,
    membershipUrl: (membership && features.membership?.url) || null,
    requests: requests?.mode ?? null,
    requestsFourK: { ...(requests?.fourK ?? NO_FOUR_K) },
    requestsSearch: requests?.search === true,
    upcoming: offered("upcoming"),
    usageCounts: offered("usageCounts"),
    memberTv: offered("memberTv"),
    catalogStreamTag: catalogStreams?.tag ?? null,
  };
};

const known = new WeakMap<Capabilities, FeatureGates>();

/** One record of capabilities always gives the same gates: screens ask on every drawing. */
export const gatesFor = (capabilities: Capabilities | null): FeatureGates => {
  const record = capabilities ?? NO_CAPABILITIES;
  const held = known.get(record);
  if (held) return held;
  const gates = openGates(record);
  known.set(record, gates);
  return gates;
};
