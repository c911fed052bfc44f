/*
 * Loads the toolkit on demand and rules out casting from televisions.
 */
import { Platform } from "react-native";
import { createNativeCast } from "./createNativeCast";

export const googleCast = createNativeCast(
  async () => (await import("react-native-google-cast")).default,
  Platform.isTV === true,
);
