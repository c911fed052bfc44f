import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";

/** Whoever has signed in may have another name, other rights or a new picture by now. */
export const refreshIdentity = async ({ sessionStore, profilesStore, getJellyfinClient }: SessionServices) => {
  const { serverUrl, token, userId, syncSessionIdentity } = sessionStore.getState();
  if (!token || !userId) return;
  const { Name: userName, Policy, PrimaryImageTag: avatar = null } = await getJellyfinClient().getCurrentUser();
  if (!userName || sessionStore.getState().token !== token) return;
  const identity = { userName, isAdmin: Policy?.IsAdministrator === true };
  syncSessionIdentity({ userId, ...identity });
  await profilesStore.getState().setIdentity(ownerOf(serverUrl, userId), { ...identity, avatar });
};
