/** The one session, list of profiles and set of secrets of the running app. Importing this starts reading them. */
import { credentialStore } from "../platform/credentials/credentialStore";
import { describeScreen } from "../platform/device/describeScreen";
import { pictureFormat } from "../platform/device/pictureFormat";
import { thisDevice } from "../platform/device/thisDevice";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { pageStorage } from "../platform/storage/pageStorage";
import { tabStorage } from "../platform/storage/tabStorage";
import { watchStorage } from "../platform/storage/watchStorage";
import { createSessionServices } from "./createSessionServices";

/**
 * Built once, when the module is first evaluated, so all importers share the same stores and
 * queues. The device and the storages are looked up at that moment, which is why a test needs a
 * fresh import to play a new start.
 */
export const sessionServices = createSessionServices({
  device: thisDevice(),
  storage: deviceStorage(),
  credentials: credentialStore,
  tabStorage: tabStorage(),
  pageStorage: pageStorage(),
  watchStorage,
  screen: describeScreen,
  pictureFormat,
});

/**
 * Members are taken off the object here, so none of them may rely on `this` being the services.
 */
export const {
  sessionStore: useSessionStore,
  profilesStore: useProfilesStore,
  sessionLoaded,
  profileLock,
  serverGates,
  imageUrls,
  installDeviceId,
  clientDeviceId,
  getJellyfinClient,
  clientForOwner,
  sessionSocket,
} = sessionServices;

export const { restoreSavedCapabilities } = sessionServices.capabilities;
