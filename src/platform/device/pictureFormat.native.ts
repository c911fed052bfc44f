import { Platform } from "react-native";

/** The format to ask a server's pictures in. Android knows the small one, but doesn't tell the server. */
export const pictureFormat = Platform.OS === "android" ? "Webp" : undefined;
