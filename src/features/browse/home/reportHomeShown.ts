import { NativeModules } from "react-native";

let reported = false;

/** Tells the Android app, once, that it has started: home shows its first titles. */
export const reportHomeShown = () => {
  if (reported) return;
  reported = true;
  NativeModules.VelmoriaStartup?.reportHomeShown?.();
};
