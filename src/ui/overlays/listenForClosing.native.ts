import { BackHandler } from "react-native";

/** Calls `close` for each press of the hardware's Back key, which goes no further when something closed. */
export const listenForClosing = (close: () => boolean) => {
  const subscription = BackHandler.addEventListener("hardwareBackPress", close);
  return () => subscription.remove();
};
