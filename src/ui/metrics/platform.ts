import { Platform } from "react-native";

/** The browser and Tizen builds. */
export const isWeb = Platform.OS === "web";

export const isTizenBuild = () => typeof __VELMORIA_TIZEN__ !== "undefined" && __VELMORIA_TIZEN__ === true;

export const nativeTV = () => !isWeb && Platform.isTV === true;

export const onTV = () => nativeTV() || isTizenBuild();
