/*
 * Names the device by its kind. Televisions are asked about first, because `Platform.OS` gives
 * them a phone's system too.
 */
import { Platform } from "react-native";
import type { NamedDevice } from "./types";

export const nameDevice = (): NamedDevice => {
  if (Platform.isTV) return { name: "TV", platform: "tv" };
  return Platform.OS === "ios" ? { name: "iPhone", platform: "ios" } : { name: "Android", platform: "android" };
};
