import { nativeTV } from "../metrics/platform";
import { addRemoteListener } from "../press/remoteKeys";
import type { RemoteKey } from "./remoteAction";

const MEDIA_KEYS: ReadonlySet<string> = new Set<RemoteKey>(["playPause", "play", "pause", "rewind", "fastForward"]);

const isMediaKey = (key: string): key is RemoteKey => MEDIA_KEYS.has(key);

export const listenToRemoteMediaKeys = (press: (key: RemoteKey) => void): (() => void) => {
  if (!nativeTV()) return () => {};
  const listener = addRemoteListener(({ eventType, eventKeyAction }) => {
    // All televisions tell when a key is let go, and only some when it is pressed.
    if (eventKeyAction !== 0 && isMediaKey(eventType)) press(eventType);
  });
  return () => listener.remove();
};
