import type { SessionStore } from "./createSessionStore";
import { ownerOf } from "./ownerKey";
import type { ProfilesStore, SignInRecord } from "./profiles/createProfilesStore";
import type { Profile } from "./profiles/Profile";

/** Who is signed in, and everybody who has been on this device. */
export type SessionStores = { sessionStore: SessionStore; profilesStore: ProfilesStore };

/**
 * Keeps a sign-in that a server has accepted as a profile, and opens it. To all others that is one step: a new
 * profile with nobody signed in would have the app ask who is watching.
 */
export const saveSignIn = async ({ sessionStore, profilesStore }: SessionStores, signIn: SignInRecord) => {
  const openSession = (profile: Profile) => sessionStore.getState().open(profile, signIn.token);
  await profilesStore.getState().add(signIn, openSession);
};

/** Opens the session of a stored profile. False when there is no such profile, or no token for it. */
export const openProfile = async ({ sessionStore, profilesStore }: SessionStores, profileId: string) => {
  const stored = await profilesStore.getState().switchTo(profileId);
  if (!stored) return false;
  const { serverUrl, userId, token } = sessionStore.getState();
  const isOpen = userId !== null && ownerOf(serverUrl, userId) === profileId;
  // The device may have lost the token of the very session that is open.
  const usable = stored.token ?? (isOpen ? token : null);
  if (!usable) return false;
  sessionStore.getState().open(stored.profile, usable);
  return true;
};
