import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import type { Clients } from "./createClients";
import { needsConfirmation } from "./createSessionEnder";
import type { SessionStores } from "./openSession";
import { type OwnerKey, ownerOf } from "./ownerKey";

type ClientForOwnerOptions = SessionStores & Pick<Clients, "createProfileClient"> & { clientDeviceId: () => string };

/** Finds a client for any user of this device, open or not; null when there is no token for them. */
export const createClientForOwner =
  ({ sessionStore, profilesStore, createProfileClient, clientDeviceId }: ClientForOwnerOptions) =>
  async (owner: OwnerKey): Promise<JellyfinClient | null> => {
    const { profiles, tokenOf, markSignedOut } = profilesStore.getState();
    const profile = profiles.find(({ id }) => id === owner);
    const session = sessionStore.getState();
    const isOpen = Boolean(session.token && session.userId) && ownerOf(session.serverUrl, session.userId!) === owner;
    if (profile && profile.state !== "ready" && !isOpen) return null;

    const stored = profile ? await tokenOf(owner).catch(() => null) : null;
    const token = stored ?? (isOpen ? session.token : null);
    if (!token) return null;

    const { serverUrl, deviceId } = profile ?? { serverUrl: session.serverUrl, deviceId: clientDeviceId() };
    // A refusal here ends no session: it only marks the profile.
    const client = createProfileClient(serverUrl, deviceId, token, async ({ path }) => {
      if (needsConfirmation(path) && (await client.checkToken()) !== "rejected") return;
      markSignedOut(owner, token).catch(() => {});
    });
    return client;
  };
