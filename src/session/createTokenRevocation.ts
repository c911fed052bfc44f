import { createSharedRun } from "../lib/createSharedRun";
import type { Clients } from "./createClients";
import type { ProfilesStore } from "./profiles/createProfilesStore";
import type { RevokeEntry } from "./profiles/profilesDocument";

type TokenRevocationOptions = Pick<Clients, "createProfileClient"> & { profilesStore: ProfilesStore };

/** Has the servers end the tokens that the app no longer uses. What can't be reached now stays for the next call. */
export const createTokenRevocation = ({ profilesStore, createProfileClient }: TokenRevocationOptions) => {
  const { whenLoaded, tokenOf, revoked } = profilesStore.getState();

  const isEnded = async ({ serverUrl, deviceId, tokenKey }: RevokeEntry) => {
    const token = await tokenOf(tokenKey).catch(() => null);
    if (!token) return true;
    const client = createProfileClient(serverUrl, deviceId, token);
    try {
      await client.logout();
      return true;
    } catch {
      return (await client.checkToken()) === "rejected";
    }
  };

  return createSharedRun(async () => {
    await whenLoaded();
    for (const entry of profilesStore.getState().toRevoke) {
      if (await isEnded(entry)) await revoked(entry.tokenKey);
    }
  });
};
