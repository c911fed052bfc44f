import { Linking } from "react-native";

/** Opens an address outside the app. Where the device can't, nothing happens. */
export const openExternal = (url: string) => void Linking.openURL(url).catch(() => {});
