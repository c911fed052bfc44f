import type { SessionData } from "../session/SessionData";
import type { Features } from "./contract/features";
import { isKeptForm } from "./keptForm";

/** Where a page remembers what the server offered, as `{ form, owner, features }`. */
export const FEATURES_KEY = "velmoria:features";

export const noFeatures = (): Features => ({
  music: false,
  books: false,
  liveTv: false,
  jams: false,
  downloads: false,
  castDevices: false,
  quickConnect: false,
  jamHostLock: false,
  separateMyList: false,
  anime: false,
  games: false,
  cloudSaves: false,
  gameRequests: false,
  requests: false,
  requestSearch: false,
  upcoming: false,
  adminPanel: false,
  membership: false,
  membershipUrl: null,
  usageCounts: false,
  memberTv: false,
  ratings: false,
  discoveryRows: false,
});

/** Whose features they are; empty while nobody is signed in. */
export const featuresOwner = ({ serverUrl, token, userId }: Pick<SessionData, "serverUrl" | "token" | "userId">) =>
  token && userId ? `${serverUrl}|${userId}` : "";

/** The features that a stored document remembers for this owner; everything else is off. */
export const rememberedFeatures = (stored: unknown, owner: string): Features => {
  const features = noFeatures();
  const document = (stored ?? {}) as { owner?: unknown; features?: Record<string, unknown> | null };
  if (!isKeptForm(stored) || !owner || document.owner !== owner || !document.features) return features;

  const { membershipUrl, ...flags } = document.features;
  const known = Object.entries(flags).filter(([name, value]) => name in features && typeof value === "boolean");
  return {
    ...features,
    ...Object.fromEntries(known),
    membershipUrl: typeof membershipUrl === "string" ? membershipUrl : null,
  };
};
