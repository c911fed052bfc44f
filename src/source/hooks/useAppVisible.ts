import { useSyncExternalStore } from "react";
import { AppState } from "react-native";

const subscribe = (redraw: () => void) => {
  const subscription = AppState.addEventListener("change", redraw);
  return () => subscription.remove();
};

// Before the first report there is no state, and the app is being looked at.
const isVisible = () => AppState.currentState !== "background" && AppState.currentState !== "inactive";

/** Whether the app is in the foreground. */
export const useAppVisible = (): boolean => useSyncExternalStore(subscribe, isVisible);
