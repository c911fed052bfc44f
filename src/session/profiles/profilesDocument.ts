import type { Profile } from "./Profile";

export const PROFILES_KEY = "velmoria-profiles";

/** A token that the app no longer uses, but that its server still takes. */
export type RevokeEntry = {
  serverUrl: string;
  deviceId: string;
  /** The credential entry that holds the token. */
  tokenKey: string;
};

export type ProfilesDocument = {
  /** In the order in which they were added. */
  profiles: Profile[];
  /** Oldest first. */
  toRevoke: RevokeEntry[];
  /** Every device id ever handed out here: none is used twice. */
  deviceIds: string[];
};

export type ProfilesChange = (document: ProfilesDocument) => ProfilesDocument;

export const parseProfiles = (text: string | null): ProfilesDocument => {
  let stored: Partial<ProfilesDocument> = {};
  try {
    stored = Object(JSON.parse(text || "{}"));
  } catch {} // a text that was cut off holds nothing to save
  const list = <Entry>(member?: Entry[]) => (Array.isArray(member) ? member : []);
  return {
    profiles: list(stored.profiles),
    toRevoke: list(stored.toRevoke),
    deviceIds: list(stored.deviceIds),
  };
};

export const putProfile =
  (profile: Profile): ProfilesChange =>
  (document) => ({
    ...document,
    profiles: document.profiles.some(({ id }) => id === profile.id)
      ? document.profiles.map((held) => (held.id === profile.id ? profile : held))
      : [...document.profiles, profile],
  });

export const patchProfile =
  (profileId: string, patch: Partial<Profile>): ProfilesChange =>
  (document) => ({
    ...document,
    profiles: document.profiles.map((held) => (held.id === profileId ? { ...held, ...patch } : held)),
  });

export const dropProfile =
  (profileId: string): ProfilesChange =>
  (document) => ({ ...document, profiles: document.profiles.filter(({ id }) => id !== profileId) });

export const queueRevoke =
  (entry: RevokeEntry): ProfilesChange =>
  (document) => ({
    ...document,
    toRevoke: document.toRevoke.some(({ tokenKey }) => tokenKey === entry.tokenKey)
      ? document.toRevoke
      : [...document.toRevoke, entry],
  });

export const dropRevoke =
  (tokenKey: string): ProfilesChange =>
  (document) => ({ ...document, toRevoke: document.toRevoke.filter((entry) => entry.tokenKey !== tokenKey) });

export const noteDeviceId =
  (deviceId: string): ProfilesChange =>
  (document) => ({
    ...document,
    deviceIds: document.deviceIds.includes(deviceId) ? document.deviceIds : [...document.deviceIds, deviceId],
  });
