import documents from "@react-native-async-storage/async-storage";
import type { DeviceStorage } from "./types";

/** The library's first storage, which has no name: what earlier releases wrote on a phone lies there. */
export const deviceStorage = (): DeviceStorage => documents;
