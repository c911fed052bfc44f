import type { FeatureGates } from "../../jellyfin/capabilities/featureGates";
import type { JellyfinItem } from "../../jellyfin/items";
import type { Features } from "../../source/contract/features";

type Findings = {
  answered: boolean;
  /** The user's libraries; null when a server that answers didn't tell them. */
  views: readonly Pick<JellyfinItem, "CollectionType">[] | null;
  gates: FeatureGates;
  /** What the device keeps of music and books, for when the server can't be reached. */
  saved: { music: boolean; books: boolean };
};

const libraryFlags = (views: NonNullable<Findings["views"]>, saved: Findings["saved"]) => {
  const kinds = new Set(views.map(({ CollectionType = "" }) => CollectionType.toLowerCase()));
  const jams = kinds.has("music");
  return { music: jams || saved.music, jams, books: kinds.has("books") || saved.books, liveTv: kinds.has("livetv") };
};

/** Features that aren't among the answers stay as they were. */
export const featureFlags = ({ answered, views, gates, saved }: Findings): Partial<Features> => ({
  ...(views && libraryFlags(views, saved)),
  castDevices: answered,
  games: answered && gates.games,
  cloudSaves: gates.cloudSaves,
  gameRequests: gates.gameRequests,
  requests: gates.requests !== null,
  requestSearch: gates.requests !== null && gates.requestsSearch,
  upcoming: gates.upcoming,
  adminPanel: gates.adminPanel,
  membership: gates.membership,
  membershipUrl: gates.membershipUrl,
  usageCounts: gates.usageCounts,
  memberTv: gates.memberTv,
  ratings: gates.pluginPages,
  discoveryRows: gates.discoveryRows !== null,
});
