/*
 * Creates the one shared quality store, on top of device storage.
 */
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { createQualityStore } from "./createQualityStore";

export const { useStore: useQualityStore, loaded: qualityLoaded } = createQualityStore(deviceStorage());
