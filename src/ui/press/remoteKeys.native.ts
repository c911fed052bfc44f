/*
 * Passes a listener to React Native's TV key events and returns a handle whose remove ends the
 * subscription.
 */
import { TVEventHandler } from "react-native";
import type { RemoteKeyListener } from "./remoteKeyEvent";

export type { RemoteKeyEvent, RemoteKeyListener } from "./remoteKeyEvent";

export const addRemoteListener = (listener: RemoteKeyListener) => {
  const subscription = TVEventHandler.addListener(listener);
  return { remove: () => subscription?.remove() };
};
