import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";

/** Somebody who had no picture when they signed in may have one by now. */
export const findNewPicture = async ({ sessionStore, profilesStore, getJellyfinClient }: SessionServices) => {
  const { serverUrl, token, userId } = sessionStore.getState();
  const { profiles, setAvatar } = profilesStore.getState();
  const profile = profiles.find(({ id }) => userId && id === ownerOf(serverUrl, userId));
  if (!token || !profile || profile.avatar) return;
  const { PrimaryImageTag } = await getJellyfinClient().getCurrentUser();
  if (PrimaryImageTag) await setAvatar(profile.id, PrimaryImageTag);
};
