/** The one session, list of profiles and set of secrets of the running app. Importing this starts reading them. */
import { createCapabilityCache } from "../jellyfin/capabilities/createCapabilityCache";
import { gatesFor } from "../jellyfin/capabilities/featureGates";
import { createImageUrls } from "../jellyfin/images";
import { credentialStore } from "../platform/credentials/credentialStore";
import { describeScreen } from "../platform/device/describeScreen";
import { thisDevice } from "../platform/device/thisDevice";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { watchStorage } from "../platform/storage/watchStorage";
import { createInstallId } from "./createInstallId";
import { createProfileLock } from "./createProfileLock";
import { createProfilesStore } from "./createProfilesStore";
import { createSessionStore } from "./createSessionStore";
import { createSplitSessionStorage } from "./createSplitSessionStorage";
import { createProfileTokens, createTokenStore, TOKEN_SERVICE_PREFIX } from "./createTokenStore";
import { serverAddressToUrl } from "./serverAddress";

// Loaded from the start: the browser offers an installation once, soon after the page has loaded.
export { installPrompt } from "../platform/install/installPrompt";

const storage = deviceStorage();
const tokens = createTokenStore(credentialStore);
const installId = createInstallId({ storage, prefix: thisDevice().idPrefix });

/** Known for sure once `sessionLoaded` has resolved. */
export const installDeviceId = installId.current;

export const profileLock = createProfileLock({
  storage: createTokenStore(credentialStore, `${TOKEN_SERVICE_PREFIX}lock:`),
});

export const useProfilesStore = createProfilesStore({
  storage,
  tokens: createProfileTokens(tokens),
  installDeviceId: installId.restore,
  lock: profileLock,
  watch: watchStorage,
});

const session = createSessionStore({
  storage: createSplitSessionStorage({ plain: storage, tokens, profiles: useProfilesStore }),
  serverUrl: serverAddressToUrl(""),
});

export const useSessionStore = session.store;

export const sessionLoaded: Promise<void> = Promise.all([
  session.loaded,
  useProfilesStore.getState().whenLoaded(),
  installId.restore(),
]).then(() => {});

/** The device as which the open session speaks to its server. */
export const activeDeviceId = () => useSessionStore.getState().deviceId || installDeviceId();

const capabilities = createCapabilityCache();

export const {
  knownCapabilities,
  getCapabilities,
  refreshCapabilities,
  capabilitiesReady,
  ensureCapabilitiesChecked,
  subscribeCapabilities,
  restoreSavedCapabilities,
} = capabilities;

/** Without an address, those of the session's server. */
export const serverGates = (serverUrl = useSessionStore.getState().serverUrl) => gatesFor(getCapabilities(serverUrl));

export const imageUrls = createImageUrls({ gatesOf: serverGates, screen: describeScreen });
