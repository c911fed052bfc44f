import { Platform } from "react-native";

/** Whether the player refuses sound that can't be asked for in parts. Apple's does. */
export const needsParts = Platform.OS === "ios";
