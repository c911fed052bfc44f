/*
 * Builds the one set of stores and services that the screens of Files share, and wires them
 * together from the bottom up. The order matters, since each constant must exist before it is
 * handed to the next.
 */
import { credentialStore } from "../../platform/credentials/credentialStore";
import { localFiles } from "../../platform/localFiles/localFiles";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { createDeviceFiles } from "./device/createDeviceFiles";
import { createListings } from "./folders/createListings";
import { createPlaces } from "./folders/createPlaces";
import { createFileOpener } from "./playing/createFileOpener";
import { createLocalItems } from "./playing/createLocalItems";
import { createSavedShares } from "./shares/createSavedShares";
import { createShareFiles } from "./shares/createShareFiles";
import { createLocalFolders } from "./stores/createLocalFolders";
import { createLocalPositions } from "./stores/createLocalPositions";
import { createNetworkShares } from "./stores/createNetworkShares";
import { createSecretStore } from "./stores/createSecretStore";

export const localFolders = createLocalFolders(deviceStorage());
export const networkShares = createNetworkShares(deviceStorage(), createSecretStore(credentialStore));
/**
 * Shared by the two that need it: the opener saves positions and the listings show them as
 * progress.
 */
const localPositions = createLocalPositions(deviceStorage());

export const deviceFiles = createDeviceFiles(localFiles);
export const shareFiles = createShareFiles(localFiles);
export const places = createPlaces(deviceFiles, localFolders);

const savedShares = createSavedShares(networkShares, shareFiles);
/**
 * Must be the same object for the listings and the opener: a file of a share can be opened by its
 * key only after a listing has remembered it here.
 */
export const localItems = createLocalItems(deviceFiles, savedShares);
export const listings = createListings({
  device: deviceFiles,
  folders: localFolders,
  shares: savedShares,
  positions: localPositions,
  items: localItems,
});
export const openLocalFile = createFileOpener(localItems, localPositions);
