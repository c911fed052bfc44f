import { deviceStorage } from "../../platform/storage/deviceStorage";
import { createTvEdgeStore } from "./createTvEdgeStore";

/** `tvEdgeLoaded` resolves once the stored edge has been read back, found or not. */
export const { useStore: useTvEdgeStore, loaded: tvEdgeLoaded } = createTvEdgeStore(deviceStorage());
