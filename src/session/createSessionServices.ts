/*
 * Builds and wires the parts that hold a device's users, tokens, servers and open session, and
 * returns them as one object. State lives mainly in two stores, the open session and the profiles,
 * which draw on the same token store; the clients, the socket and the revoking of tokens are built
 * on top. A 401 travels from the session's client to the session ender, which may ask the server
 * once more before it passes the refused token to `tokenRejected`. The order of construction
 * matters wherever a part is read at once and not from a callback.
 */
import { createCapabilityCache } from "../jellyfin/capabilities/createCapabilityCache";
import { gatesFor } from "../jellyfin/capabilities/featureGates";
import { createImageUrls } from "../jellyfin/images";
import { createSessionSocket } from "../jellyfin/socket/createSessionSocket";
import type { CredentialStore } from "../platform/credentials/types";
import type { Screen, ThisDevice } from "../platform/device/types";
import type { DeviceStorage, PageStorage, StorageListener } from "../platform/storage/types";
import { closeWhatIsLeft } from "./closeWhatIsLeft";
import { createClientForOwner } from "./createClientForOwner";
import { createClients } from "./createClients";
import { createInstallId } from "./createInstallId";
import { createProfileTokens } from "./createProfileTokens";
import { createSessionEnder } from "./createSessionEnder";
import { createSessionNotice, SESSION_ENDED_NOTICE } from "./createSessionNotice";
import { createSessionStore } from "./createSessionStore";
import { createSplitSessionStorage } from "./createSplitSessionStorage";
import { createTabProfile } from "./createTabProfile";
import { createTokenRevocation } from "./createTokenRevocation";
import { createTokenStore, TOKEN_SERVICE_PREFIX } from "./createTokenStore";
import { createProfileLock } from "./profiles/createProfileLock";
import { createProfilesStore } from "./profiles/createProfilesStore";
import { serverAddressToUrl } from "./serverAddress";
import { tokenRejected } from "./tokenRejected";

export type SessionDevice = {
  device: ThisDevice;
  storage: DeviceStorage;
  /**
   * The tokens go here, apart from the session document in `storage`.
   */
  credentials: CredentialStore;
  /** Only a browser has one. */
  tabStorage?: PageStorage;
  /**
   * Shared between tabs: `createTabProfile` leaves its notes for newly opened tabs in it.
   */
  pageStorage?: PageStorage;
  watchStorage?: (listener: StorageListener) => void;
  screen?: () => Screen | undefined;
  pictureFormat?: string;
};

/** Everything that one device knows of its users and their servers. It begins to read the storage at once. */
export const createSessionServices = ({
  device,
  storage,
  credentials,
  tabStorage,
  pageStorage,
  watchStorage,
  screen,
  pictureFormat,
}: SessionDevice) => {
  const tokens = createTokenStore(credentials);
  const installId = createInstallId({ storage, prefix: device.idPrefix });
  // Uses the same credential store under a longer prefix, which keeps the lock's entries apart
  // from the tokens.
  const profileLock = createProfileLock({ storage: createTokenStore(credentials, `${TOKEN_SERVICE_PREFIX}lock:`) });
  const profilesStore = createProfilesStore({
    storage,
    tokens: createProfileTokens(tokens),
    installDeviceId: installId.restore,
    lock: profileLock,
    watch: watchStorage,
  });
  // Has to come before the session store, whose first read needs `returningProfile` to tell
  // whether a locked profile may go straight back in.
  const tabProfile = createTabProfile(tabStorage, pageStorage);
  const { store: sessionStore, loaded } = createSessionStore({
    storage: createSplitSessionStorage({
      plain: storage,
      tokens,
      profiles: profilesStore,
      returning: tabProfile.returningProfile,
    }),
    serverUrl: serverAddressToUrl(""),
  });
  const stores = { sessionStore, profilesStore };
  closeWhatIsLeft(stores);

  const capabilities = createCapabilityCache();
  /** Without an address, those of the session's server. */
  const serverGates = (serverUrl = sessionStore.getState().serverUrl) =>
    gatesFor(capabilities.getCapabilities(serverUrl));
  // The session's own id comes first; the install's id serves while nobody is signed in and
  // `deviceId` is null.
  const clientDeviceId = () => sessionStore.getState().deviceId || installId.current();

  const notice = createSessionNotice(tabStorage);
  // The ender needs `clients`, declared further down, and `clients` needs the ender's `handle`.
  // This works because `clients` is read only inside a callback, which runs after both exist.
  // Calling it here directly would throw.
  const sessionEnder = createSessionEnder({
    currentToken: () => sessionStore.getState().token,
    end: (refusedToken) => tokenRejected(stores, refusedToken, () => notice.setSessionNotice(SESSION_ENDED_NOTICE)),
    // Nothing but "rejected" ends the session. Other results give false, and the ender takes a
    // check that throws as false too.
    isTokenRejected: async () => (await clients.getJellyfinClient().checkToken()) === "rejected",
  });
  sessionStore.subscribe(({ token }, before) => {
    // Lets only a new token through. From "a" to null it returns, so the notice about the ended
    // session stays; from null to "b" it goes on and clears it.
    if (!token || token === before.token) return;
    // Without this the ender's `ending` would stay true after one session has ended, and refusals
    // in the next would be ignored.
    sessionEnder.reset();
    notice.setSessionNotice(null);
  });

  const clients = createClients({
    sessionStore,
    clientDeviceId,
    deviceName: device.name,
    capabilities,
    serverGates,
    onUnauthorized: sessionEnder.handle,
  });

  // The spreads put everything on one level, so names must differ between the parts: of two alike,
  // the later one wins.
  return {
    ...stores,
    /** Settles once the stored session, the profiles and the device's id have been read back. */
    sessionLoaded: Promise.all([loaded, profilesStore.getState().whenLoaded(), installId.restore()]).then(() => {}),
    profileLock,
    capabilities,
    serverGates,
    imageUrls: createImageUrls({ gatesOf: serverGates, screen, format: pictureFormat }),
    clientDeviceId,
    /** Known for sure once `sessionLoaded` has settled. */
    installDeviceId: installId.current,
    ...clients,
    clientForOwner: createClientForOwner({ ...stores, ...clients, clientDeviceId }),
    sendPendingRevokes: createTokenRevocation({ profilesStore, ...clients }),
    sessionSocket: createSessionSocket(clients.getJellyfinClient, clients.onJellyfinClientRebuilt),
    sessionEnder,
    ...notice,
    ...tabProfile,
  };
};

/**
 * Follows from the function, so a part added to the returned object appears here by itself.
 */
export type SessionServices = ReturnType<typeof createSessionServices>;
