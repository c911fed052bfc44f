import { type AsyncStorage, createAsyncStorage } from "@react-native-async-storage/async-storage";
import type { DeviceStorage } from "./types";

let documents: AsyncStorage | undefined;

export const deviceStorage = (): DeviceStorage => {
  documents ??= createAsyncStorage("velmoria");
  return documents;
};
