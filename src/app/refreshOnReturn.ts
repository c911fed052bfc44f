import { AppState } from "react-native";
import { connectivity } from "../platform/connectivity";

/** By then, much may have been watched on another device. A shorter look elsewhere costs no requests. */
const LONG_AWAY_MS = 5 * 60_000;

/** Brings the app up to date when somebody comes back to it, and waits for a connection with that. Answers what ends it. */
export const refreshOnReturn = (refresh: () => Promise<void>) => {
  let leftAt: number | undefined;
  const look = () => {
    if (AppState.currentState !== "active" || !connectivity.isOnline()) {
      leftAt ??= Date.now();
      return;
    }
    const away = leftAt === undefined ? 0 : Date.now() - leftAt;
    leftAt = undefined;
    if (away >= LONG_AWAY_MS) void refresh();
  };
  const subscription = AppState.addEventListener("change", look);
  const stopListening = connectivity.onConnectivity(look);
  return () => {
    subscription.remove();
    stopListening();
  };
};
