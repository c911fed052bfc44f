import { Linking } from "react-native";

/** Hands a file's address to another app. Fails when none takes it. */
export const openDocument = async (url: string, _type: string) => {
  await Linking.openURL(url);
};
