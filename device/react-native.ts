// React Native as the phones' and TVs' sources see it, drawn by react-native-web with the device's own facts.
import { Linking as PageLinking, Platform as PagePlatform, AccessibilityInfo as PageSettings } from "react-native-web";
import { deviceKind } from "./kind";

export * from "react-native-web";
export { BackHandler } from "./backHandler";
export { Image } from "./image";
export { NativeModules, TurboModuleRegistry } from "./nativeModules";
export { FlatList, ScrollView } from "./scrolling";
export { PermissionsAndroid } from "./storage/permissions";
export { TVEventHandler, TVFocusGuideView, useTVEventHandler } from "./tv";

type Choices<T> = { android?: T; native?: T; default?: T };

export const Platform = {
  ...PagePlatform,
  OS: "android",
  Version: 34,
  isTV: deviceKind === "tv",
  isPad: deviceKind === "tablet",
  isTesting: false,
  select: <T>(choices: Choices<T>) => choices.android ?? choices.native ?? choices.default,
};

/** The preview has no settings of its own to open. */
export const Linking = Object.assign(PageLinking, { openSettings: async () => {} });

/** Pages count as read aloud, since nobody can tell. */
export const AccessibilityInfo = { ...PageSettings, isScreenReaderEnabled: async () => false };
