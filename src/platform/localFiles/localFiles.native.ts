/*
 * Gathers the native modules, permissions and links that the app uses for local files. Modules
 * that aren't built in become undefined, so callers must check for each part.
 */
import { Linking, NativeModules, type Permission, PermissionsAndroid, Platform } from "react-native";
import type { LocalFilesPlatform } from "./types";

/**
 * Elsewhere than on Android the part is undefined, which makes `systemVersion` 0.
 */
const ofAndroid = <Part>(part: Part) => (Platform.OS === "android" ? part : undefined);

export const localFiles: LocalFilesPlatform = {
  files: ofAndroid(NativeModules.VelmoriaLocalFiles ?? undefined),
  shares: ofAndroid(NativeModules.VelmoriaSmb ?? undefined),
  debugFiles: NativeModules.VelmoriaDebugFiles ?? undefined,
  permissions: ofAndroid({
    isGranted: (permission) => PermissionsAndroid.check(permission as Permission),
    ask: (permission) => PermissionsAndroid.request(permission as Permission),
  }),
  systemVersion: Number(ofAndroid(Platform.Version) ?? 0),
  followLinks(listener) {
    // The link that started the app raises no "url" event, so it is asked for separately; it is
    // null after an ordinary start.
    Linking.getInitialURL().then(
      (link) => link && listener(link),
      () => {},
    );
    const added = Linking.addEventListener("url", ({ url }) => listener(url));
    return () => added.remove();
  },
  openAppSettings: () => Linking.openSettings(),
};
