import { isTizenBuild } from "../metrics/platform";
import type { RemoteKey } from "./remoteAction";
import { samsungKeyCodes } from "./samsungKeyCodes";

/** The media keys of a television's remote, wherever the focus is. Answers the function that ends it. */
export const listenToRemoteMediaKeys = (press: (key: RemoteKey) => void): (() => void) => {
  if (!isTizenBuild()) return () => {};
  const codes = samsungKeyCodes();
  const answer = ({ keyCode, repeat }: KeyboardEvent) => {
    const key = codes.get(keyCode);
    if (key && !repeat) press(key);
  };
  window.addEventListener("keydown", answer);
  return () => window.removeEventListener("keydown", answer);
};
